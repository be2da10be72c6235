// Stand-ins for the pages that the brochure shows, drawn from the demo business.
import type { Customer } from "../../contracts/records/Customer.ts";
import type { Payment } from "../../contracts/records/Payment.ts";
import { clock, drawLine, drawMeter, drawWindow, each, firstName, icon, initials, money } from "./drawing.ts";
import type { Salon } from "./readSalon.ts";

/** In the order of their files. */
export const SCENES = [drawHome, drawCalendar, drawCheckout, drawCustomer, drawReports];

/**
 * Matched to `salesByDay` by position alone: its seven days end on a Saturday, so the first is a
 * Sunday. With a `NOW` on another weekday the names would be wrong.
 */
const WEEK = ["Sun", "Mon", "Tue", "Wed", "Thu", "Fri", "Sat"];

/**
 * Draws three totals, a bar for each day and the next four bookings. The week's sum has no start
 * value, so `salesByDay` may not be empty.
 */
function drawHome({ now, bookings, salesByDay }: Salon): string {
  // The best day's bar gets 100% and the others their share of it, so at least one day needs sales
  // above zero.
  const highest = Math.max(...salesByDay);
  const tiles = [
    ["calendar-check", "Appointments today", String(bookings.length)],
    ["money-wavy", "Sales today", money(salesByDay.at(-1))],
    ["chart-line-up", "Sales this week", money(salesByDay.reduce((sum, sales) => sum + sales))],
  ] as const;
  // Gets bookings that start at `now` or later, in the order in which the salon lists them;
  // nothing sorts them here.
  const drawNext = ({ start, customer, service, color }: Salon["bookings"][number]) =>
    `<div class="row" style="--color:${color}"><b>${clock(start)}</b>
      <p>${service}<small>${customer}</small></p></div>`;
  return drawWindow(
    "house",
    "Good afternoon, Aisyah",
    `<div class="tiles">
      ${each(tiles, ([name, label, value]) => `<div class="card">${icon(name)}<small>${label}</small><strong>${value}</strong></div>`)}
    </div>
    <div class="halves">
      <div class="card"><h2>Sales</h2><div class="bars">
        ${each(salesByDay, (sales, day) => `<div><i style="height:${(100 * sales) / highest}%"></i><small>${WEEK[day]}</small></div>`)}
      </div></div>
      <div class="card"><h2>Coming up</h2>
        ${each(bookings.filter(({ start }) => start >= now).slice(0, 4), drawNext)}
      </div>
    </div>`,
  );
}

/**
 * Both in minutes after midnight, like the times of the bookings: 600 to 1140, which is 540
 * minutes for the height of the day.
 */
const OPENING = 10 * 60;
const CLOSING = 19 * 60;

/**
 * Places everything by percentages of the opening hours, so that bookings, hour labels and the
 * line for `now` share one scale.
 */
function drawCalendar({ now, bookings }: Salon): string {
  // Leaves out what starts at 18:00 or later, in the last hour before closing.
  const shown = bookings.filter(({ start }) => start < CLOSING - 60);
  // One column for each name that has a booking shown, in alphabetical order. The heads and the
  // columns both follow this list, which keeps them aligned.
  const team = [...new Set(shown.map(({ staff }) => staff))].sort();
  // Nine labels, from 10:00 to 18:00; closing time itself gets none.
  const hours = Array.from({ length: (CLOSING - OPENING) / 60 }, (_, hour) => OPENING + hour * 60);
  // 15:20 is minute 920, so 100 × 320 / 540 puts it about 59% down.
  const place = (minutes: number) => `${(100 * (minutes - OPENING)) / (CLOSING - OPENING)}%`;
  // `place` takes the opening off again, so a length has to be given as `OPENING` plus its
  // minutes: 90 minutes become 690 and a height of about 17%. The customer is named only in
  // bookings longer than an hour, not in one of exactly 60 minutes.
  const drawBooking = ({ start, end, service, customer, color }: Salon["bookings"][number]) =>
    `<div class="booking" style="--color:${color};top:${place(start)};height:${place(OPENING + end - start)}">
      <b>${service}</b>${end - start > 60 ? `<small>${customer}</small>` : ""}</div>`;
  const drawColumn = (name: string) =>
    `<div class="column">${each(
      shown.filter(({ staff }) => staff === name),
      drawBooking,
    )}</div>`;
  // The date is fixed text that agrees with `NOW` in readSalon.ts; whoever moves one has to move
  // the other.
  return drawWindow(
    "calendar-dots",
    "Saturday, 14 March",
    `<div class="team"><i></i>${each(team, (name) => `<b>${initials(name)} ${firstName(name)}</b>`)}</div>
    <div class="day">
      <div class="hours">${each(hours, (hour) => `<small>${clock(hour)}</small>`)}</div>
      ${each(team, drawColumn)}
      <hr style="top:${place(now)}">
    </div>`,
  );
}

function drawCheckout({ services, payments }: Salon): string {
  // Takes the first payment with at least two items. Without one the scene is still drawn, with no
  // name, no lines and sums of zero.
  const bill = payments.find(({ items = [] }) => items.length > 1) ?? ({} as Payment);
  const { customerName = "", items = [] } = bill;
  // Services without a price, or with a price of zero, are passed over before the first nine are
  // taken.
  const offered = services.filter(({ price }) => price?.amount).slice(0, 9);
  const total = money(bill.totalPayableAmount);
  return drawWindow(
    "shopping-cart",
    "Checkout",
    `<div class="till">
      <div class="menu">
        ${each(offered, ({ name, price }) => `<div class="card">${icon("scissors")}<b>${name}</b><small>${money(price?.amount)}</small></div>`)}
      </div>
      <div class="card">
        <h2>${initials(customerName)} ${firstName(customerName)}</h2>
        ${each(items, ({ name = "", subtotal }) => drawLine(name, money(subtotal)))}
        <div class="sum">${drawLine("Tax", money(bill.totalTaxAmount))}</div>
        <h2>${drawLine("Total", total)}</h2>
        <div class="ways">${each(["money", "credit-card", "qr-code"], (name) => `<i>${icon(name)}</i>`)}</div>
        <div class="button">Charge ${total}</div>
      </div>
    </div>`,
  );
}

const PACKAGE = "hair-spa-10";

/**
 * Shows one customer, whose package and notes have to come from the demo data; the name in the
 * chat is theirs, too.
 */
function drawCustomer({ customers }: Salon): string {
  const findPackage = ({ credits = [] }: Customer) => credits.find(({ packageId }) => packageId === PACKAGE);
  // Some of the package must be left, as a count of 0 does not pass, and there must be a third
  // note, though only two are drawn.
  const customer = customers.find((one) => findPackage(one)?.items?.[0]?.count && one.notes?.[2]);
  // Ends the whole run instead of leaving a picture with an empty card.
  if (customer === undefined) throw new Error(`No customer has notes and a package "${PACKAGE}"`);
  const { customerName = "", customerPhoneNo, notes = [], rewardPts } = customer;
  const credit = findPackage(customer);
  // The defaults keep the division below sound when a number is absent: 0 of 1 gives an empty
  // meter. With 7 of 10 left it is 70% full.
  const { count = 0, ori_count: bought = 1 } = credit?.items?.[0] ?? {};
  return drawWindow(
    "users",
    "Customers",
    `<div class="halves">
      <div class="card profile">${initials(customerName)}<h2>${customerName}</h2><small>${customerPhoneNo}</small>
        ${drawLine("Spent so far", money(customer.totalSpentLifeTime))}
        ${drawLine("Reward points", String(rewardPts))}
        <h2>${icon("note-pencil")} Notes</h2>
        ${each(notes.slice(0, 2), ({ text }) => `<div class="note">${text}</div>`)}
      </div>
      <div class="column-of-cards">
        <div class="card"><h2>${icon("ticket")} Package</h2>${credit?.packageName}
          ${drawMeter(count / bought)}<small>${count} of ${bought} left</small></div>
        <div class="card"><h2>${icon("whatsapp-logo")} Reminder sent</h2>
          <p class="chat">Hi ${customerName}, see you tomorrow at 11:00 for your hair spa at Seri Melati.</p>
          <p class="chat reply">Thank you, see you!</p></div>
      </div>
    </div>`,
  );
}

/**
 * Adds up the payments of all branches over the salon's seven days, in one pass for both rankings.
 */
function drawReports({ salesByBranch, payments }: Salon): string {
  // The strongest branch fills its meter and the others are measured against it.
  const highest = Math.max(...salesByBranch.map(({ sales }) => sales));
  const sold = new Map<string, number>();
  const commissions = new Map<string, number>();
  for (const { members = [], items = [] } of payments) {
    for (const { name = "", classification, subtotal = 0, commission } of items) {
      // Only services can be best sellers, but items of every kind bring commission.
      if (classification === "Service") add(sold, name, subtotal);
      // The whole commission goes to the first member of the payment; without members it gathers
      // under an empty name.
      add(commissions, members[0]?.name ?? "", commission?.totalComms ?? 0);
    }
  }
  // The last argument replaces the single branch that the window's header names otherwise.
  return drawWindow(
    "chart-bar",
    "This week",
    `<div class="halves">
      <div class="column-of-cards">
        <div class="card"><h2>Sales by branch</h2>
          ${each(salesByBranch, ({ name, sales }) => drawLine(name, money(sales)) + drawMeter(sales / highest))}
        </div>
        <div class="card"><h2>Best sellers</h2>
          ${each(findHighest(sold, 4), ([name, sales]) => drawLine(name, money(sales)))}
        </div>
      </div>
      <div class="card"><h2>Commissions</h2>
        ${each(findHighest(commissions, 8), ([name, earned]) => drawLine(`${initials(name)} ${firstName(name)}`, money(earned)))}
      </div>
    </div>`,
    "All branches",
  );
}

/**
 * A name that is new to the map starts from zero.
 */
const add = (sums: Map<string, number>, name: string, amount: number) =>
  sums.set(name, (sums.get(name) ?? 0) + amount);

/**
 * Sorts a copy, so the map keeps its order. Equal sums stay in the order in which their names
 * first came up.
 */
const findHighest = (sums: Map<string, number>, count: number) =>
  [...sums].sort(([, one], [, other]) => other - one).slice(0, count);
