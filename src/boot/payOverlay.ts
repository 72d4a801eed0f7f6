import { HASTE } from '../framework/view/haste';
import { Http } from './Http';
import { gameOrigin } from './origin';
import type { Order } from './PlatformSDK';
import { trouble } from './trouble';

/** Notices of the platform to the game server about a payment: how many, and after how many seconds. */
const ways = [
  { text: '支付', notices: 1, delay: 0 },
  { text: '稍后到账', notices: 1, delay: 10 },
  { text: '重复通知', notices: 2, delay: 0 },
];

const style = `
  .pay { position: fixed; top: 0; right: 0; bottom: 0; left: 0; z-index: 10; display: grid; place-items: center; background: #1b2250c7; font: 700 18px "myFont", sans-serif; color: #1b2250 }
  .pay div { display: grid; gap: 10px; width: min(300px, 80vw); padding: 22px; background: #fff3da; border: 8px solid #2f57bc; border-radius: 20px; outline: 3px solid #1b2250; text-align: center }
  .pay p { margin: 0 0 6px }
  .pay button { animation: ignore-taps ${HASTE}s; padding: 12px; border: 3px solid #1b2250; border-radius: 14px; background: #56c836; color: #fff; font: inherit; -webkit-text-stroke: 4px #1b2250; paint-order: stroke fill }
  .pay button:last-child { background: #359af6 }
  .pay button:active { transform: translateY(3px) }
  /* A hasty second tap on a price would pay. */
  @keyframes ignore-taps { from, to { pointer-events: none } }`;

/** Replaces the page of a payment platform in test purchases. */
export function openPayOverlay(order: Order): void {
  const page = document.createElement('section');
  page.className = 'pay';
  const box = document.createElement('div');
  const title = document.createElement('p');
  title.textContent = `${order.good_name} ¥${order.good_price}`;
  const sheet = document.createElement('style');
  sheet.textContent = style;
  box.append(title);
  const button = (text: string, tap: () => void): void => {
    const element = document.createElement('button');
    element.textContent = text;
    element.onclick = () => {
      page.remove();
      tap();
    };
    box.append(element);
  };
  for (const { text, notices, delay } of ways) {
    const body = new URLSearchParams({ trade_no: order.trade_no, notices: String(notices), delay: String(delay) });
    // The payment may have arrived although its answer is lost.
    const paid = (error: unknown): void => void (error && trouble.tell('支付结果未确认，如未到账请重新购买'));
    button(text, () => Http.post(gameOrigin, '/pay', '', body.toString(), paid));
  }
  button('取消', () => {});
  page.append(sheet, box);
  document.body.append(page);
}
