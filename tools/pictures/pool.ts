import { availableParallelism } from 'node:os';
import { Worker } from 'node:worker_threads';
import { type Drawing, draw } from './draw';

interface Job {
  drawing: Drawing;
  done: (data: Uint8Array) => void;
  fail: (error: Error) => void;
}

/** So many drawings take less time than starting a worker. */
const few = 12;
const waiting: Job[] = [];
const workers = new Set<Worker>();
const idle: Worker[] = [];

/** Draws in worker threads that all steps of the build share. A few drawings are made in this thread. */
export function drawAll(drawings: readonly Drawing[]): Promise<Uint8Array[]> {
  if (drawings.length <= few && !workers.size) return Promise.all(drawings.map(draw));
  const results = drawings.map((drawing) => new Promise<Uint8Array>((done, fail) => waiting.push({ drawing, done, fail })));
  while (idle.length && waiting.length) next(idle.pop() as Worker);
  const wanted = Math.min(availableParallelism(), Math.ceil(waiting.length / few));
  while (workers.size < wanted) start();
  return Promise.all(results);
}

function start(): void {
  const worker = new Worker(new URL('./worker.mjs', import.meta.url));
  workers.add(worker);
  next(worker);
}

function next(worker: Worker): void {
  const job = waiting.shift();
  if (!job) {
    idle.push(worker);
    // An idle worker does not keep the process alive.
    worker.unref();
    return;
  }
  worker.ref();
  worker.removeAllListeners();
  worker.on('message', (data: Uint8Array) => {
    job.done(data);
    next(worker);
  });
  worker.on('error', (error: Error) => {
    workers.delete(worker);
    job.fail(error);
    if (waiting.length) start();
  });
  worker.postMessage(job.drawing);
}
