import { int, table, text } from './columns';
import { must } from './rules';

/**
 * One row for each rarity: name and text colours.
 */
export const Quality = table(
  'Quality',
  {
    Id: int,
    /** Display name. */
    Name: text,
    /** Text colour, hexadecimal. */
    Color: text,
    /** Outline colour, hexadecimal. */
    OutColor: text,
  },
  [
    { Id: 1, Name: '普通', Color: '#FFFFFF', OutColor: '#5B6780' },
    { Id: 2, Name: '精良', Color: '#B6F26C', OutColor: '#1F6B2E' },
    { Id: 3, Name: '稀有', Color: '#93D8FF', OutColor: '#174E96' },
    { Id: 4, Name: '史诗', Color: '#D0A8FF', OutColor: '#4B2590' },
    { Id: 5, Name: '传说', Color: '#FFCE63', OutColor: '#8F3A08' },
    { Id: 6, Name: '神话', Color: '#FF9C80', OutColor: '#8A1A22' },
    { Id: 7, Name: '至尊', Color: '#FFC3DB', OutColor: '#9C2A5E' },
  ],
);

must(Quality, 'Color', 'colours such as #5B6780', ({ Color, OutColor }) => {
  return [Color, OutColor].every((colour) => /^#[\dA-F]{6}$/.test(colour));
});
