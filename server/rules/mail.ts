import { E_MailState } from '../../content/vocabulary';
import { grant, itemList, type Mail, now, type Player, Reason, Red, Refusal, type Rules } from '../core';

export const routes = {
  'mail.page': (p) => ({ MailInfo: p.mails.map((mail) => mailInfo(p, mail)) }),

  'mail.read'(p, { MailId }) {
    const mail = mailOf(p, MailId);
    mail.state = Math.max(mail.state, E_MailState.Read);
  },

  'mail.reward'(p, { MailId }) {
    const mails =
      MailId === '-1' ? p.mails.filter((mail) => mail.state !== E_MailState.Claimed && mail.reward.length) : [mailOf(p, MailId)];
    for (const mail of mails) {
      if (mail.state === E_MailState.Claimed) throw new Refusal('ALREADY_GET');
      mail.state = E_MailState.Claimed;
    }
    grant(
      p,
      mails.flatMap((mail) => mail.reward),
      Reason.EmailAward,
    );
  },

  'mail.delete'(p) {
    p.mails = p.mails.filter(isKept);
  },
} satisfies Rules;

export const reds = {
  [Red.Mail]: (p: Player) => p.mails.filter(isKept).length,
};

/** Deletes expired mail, even if its reward was not claimed. */
export function due(p: Player): void {
  if (p.mails.some((mail) => mail.end <= now())) p.mails = p.mails.filter((mail) => mail.end > now());
}

/** True for mail that is unread or has an unclaimed reward. */
const isKept = (mail: Mail): boolean => mail.state === E_MailState.Unread || (mail.state === E_MailState.Read && mail.reward.length > 0);

function mailOf(p: Player, id: string): Mail {
  const mail = p.mails.find((m) => m.id === id);
  if (!mail) throw new Refusal('DATA_NOT_FOUND');
  return mail;
}

function mailInfo(p: Player, { id, at, end, title, text, reward, state }: Mail) {
  return {
    UserId: p.userId,
    MailId: id,
    CreateTime: at,
    Title: title,
    Context: text,
    Reward: itemList(reward),
    IsRead: state,
    EndTime: end,
  };
}
