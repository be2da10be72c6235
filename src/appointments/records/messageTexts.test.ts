import i18next from "i18next";
import { expect, test } from "vitest";
import type { Booking } from "../../../contracts/records/Booking.ts";
import type { Payment } from "../../../contracts/records/Payment.ts";
import app from "../../../public/locales/en/app.json" with { type: "json" };
import { buildTemplateVariables, type TemplateSources } from "./buildTemplateVariables.ts";
import { formatHtmlToWhatsapp } from "./formatHtmlToWhatsapp.ts";
import { renderTemplateContent } from "./renderTemplateContent.ts";

await i18next.init({ lng: "en", resources: { en: { app } }, defaultNS: "app" });

test.each([
  ["<p>Hello <strong>world</strong></p><p>Bye</p>", "Hello *world*\nBye"],
  ["<p><em>a <b>b</b></em> <s>c</s> <code>d</code></p>", "_a *b*_ ~c~ ```d```"],
  ["<p>one<br>two <b>three</b></p>", "one\ntwo *three*"],
  [
    "<p>Bring</p><ul><li><p>One</p></li><li><p></p></li><li>Two</li></ul><p>Bye</p>",
    "Bring\n\n• One\n• Two\n\nBye",
  ],
  ["<ol><li>One</li><li> </li><li>Two</li></ol>", "1. One\n2. Two"],
  [
    "<p>At 6:45 pm</p><h2>Prepare</h2><p>No make-up</p><blockquote><p>Be</p><p>early</p></blockquote><hr><pre><code>1</code></pre><p>Bye</p>",
    "At 6:45 pm\nPrepare\nNo make-up\nBe\nearly\n\n```1```\nBye",
  ],
  [
    "<ul><li><p>One</p><ol><li><p>A</p></li><li><p>B</p></li></ol></li><li>Two</li></ul><ul><li>Three</li></ul>",
    "• One\n1. A\n2. B\n• Two\n\n• Three",
  ],
  ["<p>A</p><p></p><p></p><p></p><p>B</p>", "A\n\nB"],
  ["<p>&amp;lt; &quot;Tom &amp; Jerry&quot;</p>", '< "Tom & Jerry"'],
  [
    "<p>Your <strong><em>colour </em></strong>test<b> </b>is<strong>&nbsp;at 5<br>Bye<br></strong></p>",
    "Your *_colour_* test is *at 5*\n*Bye*",
  ],
  [
    '<p>If you liked it, <a target="_blank" href="https://g.example/r?a=1&amp;b=2"><strong>leave us a review</strong></a>.</p>',
    "If you liked it, *leave us a review* https://g.example/r?a=1&b=2.",
  ],
  [
    '<p>喜欢就<a href="https://g.example/点评">g.example</a><b>点评</b>我们</p>',
    "喜欢就g.example https://g.example/点评 *点评*我们",
  ],
  [
    '<p><a href="https://g.example/">g.example</a> <b><a href="http://g.example/r">http://g.example/r</a></b> <a href="mailto:a@g.example">Mail</a></p>',
    "g.example *http://g.example/r* Mail",
  ],
  ["<p>&nbsp;</p>", ""],
  [null, ""],
])("%s goes to WhatsApp as %j", (html, text) => {
  expect(formatHtmlToWhatsapp(html)).toBe(text);
});

const business = { businessId: "b", name: "Seri & Melati", shortcode: "melati", currency: "myr" };
const booking: Booking = {
  bookingId: "7",
  status: "CONFIRMED",
  startTime: Date.parse("2026-03-01T10:00:00+08:00") / 1000,
  customers: [{ name: "<b>Ann</b>", phone: "+60123" }],
  cart: { itemIds: ["cut", "deleted"], items: [{ id: "deleted", label: "Old perm" }] },
};
const payment: Payment = {
  paymentId: "b|1",
  payments: [
    { id: "1", paymentMethod: "CASH" },
    { id: "2", paymentMethod: "Gift: card" },
  ],
  customerMembershipSnapshot: { activePackages: [{ packageName: "Facials" }, { packageName: "" }] },
};

test.each<[string, Omit<TemplateSources, "t" | "getServiceById">, string]>([
  [
    "{{booking_customer_name}}, {{booking_date}}, {{booking_start_time}}",
    { booking, business },
    "&lt;b&gt;Ann&lt;/b&gt;, Sunday, 01 March 2026, 10:00 am",
  ],
  [
    "{{booked_services}} {{booking_status}} {{booking_note}} {{toString}} {{ booking_note }}",
    { booking, business },
    "Cut, Old perm Confirmed - - {{ booking_note }}",
  ],
  [
    "<p>{{booking_link}}</p>",
    { booking, business },
    '<p><a href="https://book.orvella.example/manage?bookingId=melati%7C7" target="_blank" rel="noopener noreferrer">https://book.orvella.example/manage?bookingId=melati%7C7</a></p>',
  ],
  [
    'A *bold*\nline of {{business_name}}, <a href="https://x.my">https://x.my</a>',
    { business },
    'A <strong>bold</strong><br>line of Seri &amp; Melati, <a href="https://x.my">https://x.my</a>',
  ],
  [
    "<p>*20% off* if you bring<br>* a towel<br>* water</p><p>*Call {{customer_phone}}</p><p>or {{customer_phone}}</p>",
    { customer: { customerPhoneNo: "*******6789" } },
    "<p><strong>20% off</strong> if you bring<br>* a towel<br>* water</p><p>*Call *******6789</p><p>or *******6789</p>",
  ],
  [
    "{{receipt_payment_method}}, {{customer_active_package}}, {{customer_reward_pts}}, {{customer_credit}}",
    { payment, business },
    "Cash, Gift: card, Facials, 0, -",
  ],
  [
    "{{receipt_items}}: {{receipt_total}}. Credit: {{customer_credit}}. Call {{business_phone}}",
    {
      business,
      branch: { branchId: "1", name: "Bangsar", contacts: { phoneNo: "+60322" } },
      payment: {
        paymentId: "b|2",
        version: 5,
        totalIncludingTax: 95.04,
        rounding: 0.01,
        items: [{ name: "CreditTopUp" }, { name: "Cut" }],
        payments: [
          { id: "1", paymentMethod: "CARD", total: 85.05 },
          { id: "2", paymentMethod: "REWARD_PTS", total: 10 },
        ],
      },
      customer: {
        credit: 20,
        credits: [{ customerCreditId: "1", creditBalance: 980, originalCreditBalance: 1000 }],
      },
    },
    "Credit top up, Cut: RM 85.05. Credit: RM 1000.00. Call +60322",
  ],
  [
    "{{customer_reward_pts}}, {{customer_credit}}, {{customer_active_package}}, {{customer_birthday}}",
    {
      business,
      customer: {
        rewardPts: 12,
        credits: [
          { customerCreditId: "1", packageName: "Facials" },
          { customerCreditId: "2", packageName: "Cuts", isFullyRedeemed: true },
        ],
      },
    },
    "12, -, Facials, -",
  ],
])("the template %j is filled", (content, sources, text) => {
  const getServiceById = (id: string) => (id === "cut" ? { serviceId: "cut", name: "Cut" } : null);
  const values = buildTemplateVariables({ ...sources, t: i18next.t, getServiceById });
  expect(renderTemplateContent(content, values)).toBe(text);
});
