// Pictures as stylists take them for the next visit: the colour of hair, a set of nails.
import type { Random } from "../../createRandom.ts";

const HAIR = ["#3b2a23", "#5b3a29", "#7a4a2b", "#a8672f", "#c99b5b", "#6b2f3a", "#8c8c94"];
const POLISH = ["#c2185b", "#e57373", "#f3c6c6", "#5d4037", "#7e57c2", "#26a69a", "#f5f5f5"];

/**
 * Six in ten pictures are hair. Root and tip are drawn separately and may come out the same
 * colour.
 */
export const drawPicture = (random: Random): string =>
  random.chance(0.6) ? drawHair(random.pick(HAIR), random.pick(HAIR)) : drawNails(random.pick(POLISH));

/** The picture itself, so that nobody has to serve it. */
export const toDataAddress = (picture: string): string =>
  `data:image/svg+xml;base64,${Buffer.from(picture).toString("base64")}`;

function drawHair(root: string, tip: string): string {
  // Nine strands, 30 apart, run from x = 40 to x = 280 in a view 320 wide.
  const strands = Array.from({ length: 9 }, (_, index) => {
    const x = 40 + index * 30;
    return `<path d="M${x} 20c-30 60 30 90 0 150s20 60 0 80"/>`;
  });
  // The root colour holds for the first 30% and then blends into the tip. With userSpaceOnUse the
  // strands share one gradient measured on the canvas.
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 320 240"><defs><linearGradient id="h"
gradientUnits="userSpaceOnUse" x1="0" y1="20" x2="0" y2="230"><stop offset=".3" stop-color="${root}"/><stop
offset="1" stop-color="${tip}"/></linearGradient></defs><path fill="#efe7e1" d="M0 0h320v240H0z"/><g fill="none"
stroke="url(#h)" stroke-width="26" stroke-linecap="round">${strands.join("")}</g></svg>`;
}

function drawNails(colour: string): string {
  // The numbers are the tops of the fingers. At 200 high, even the highest, at 42, runs past the
  // lower edge at 240, so no finger shows an end. The polish is centred: (46 - 30) / 2 = 8.
  const fingers = [70, 50, 42, 52, 84].map((top, index) => {
    const x = 24 + index * 56;
    return `<rect x="${x}" y="${top}" width="46" height="200" rx="23" fill="#e0b394"/>
<rect x="${x + 8}" y="${top + 6}" width="30" height="46" rx="15" fill="${colour}"/>`;
  });
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 320 240"><path fill="#f4efe9" d="M0 0h320v240H0z"/>
${fingers.join("")}</svg>`;
}
