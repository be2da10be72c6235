/*
 * Gives somewhat more than half of the customers one to three notes, some with pictures, and
 * returns a copy of the customer with them. Text, pictures, dates and writers all come from the
 * random source passed in, so the same source in the same state gives the same notes.
 */
import type { Customer, CustomerNote } from "../../../../contracts/records/Customer.ts";
import type { Random } from "../../createRandom.ts";
import { DAY } from "../../localTime.ts";
import { drawPicture, toDataAddress } from "./drawPicture.ts";

const NOTES = [
  "<p>Formula: <strong>6.34 + 7.43, 1:1.5</strong>, 35 minutes. Loved it.</p>",
  "<p>Sensitive scalp after the last bleach. <em>Ask before anything with ammonia.</em></p>",
  "<p>Wants to grow out the fringe by Raya.</p><ul><li>trim the sides only</li><li>no thinning</li></ul>",
  "<p>Prefers Kavitha for massage, medium pressure, left shoulder is sore.</p>",
  "<p>Brought her mother along, who would like a perm in December.</p>",
  "<p>Gel lifted after ten days. Redone free of charge.</p>",
  "<p>想试试雾面棕色，下次带照片来。</p>",
  "<p>Minta susunan rambut untuk majlis kahwin adik bulan depan.</p>",
];

const WRITERS = ["weiling", "meifong", "kavitha", "chongming", "hafiz"];

export function writeNotes(customer: Customer, random: Random, now: number): Customer {
  const count = random.chance(0.55) ? random.integer(1, 3) : 0;
  // Each index has a window of its own: the first note is 1 to 80 days old, the second 91 to 170.
  // The windows don't meet, even with up to 8 hours added, so the list runs from new to old.
  const written = Array.from({ length: count }, (_, index): CustomerNote => {
    // Of two notes the later one comes first.
    const createdAt = now - (index * 90 + random.integer(1, 80)) * DAY - random.integer(0, 8 * 3600);
    // The draws happen in the order of these fields, so moving one changes the notes that follow.
    return {
      text: random.pick(NOTES),
      image: random.chance(0.4)
        ? Array.from({ length: random.integer(1, 3) }, () => toDataAddress(drawPicture(random)))
        : [],
      createdAt,
      updatedAt: createdAt,
      updatedBy: random.pick(WRITERS),
    };
  });
  return { ...customer, notes: [...written, ...(customer.notes ?? [])] };
}
