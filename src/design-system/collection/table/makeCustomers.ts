// Made-up customers for the gallery and the measurement: the same for the same count.

export interface TrialCustomer {
  customerId: string;
  name: string;
  phone: string;
  email: string;
  tier: string;
  visits: number;
  /**
   * From 0 to 4999.99, in steps of a hundredth; the second customer has 79.07.
   */
  spent: number;
  birthday: number;
  note: string;
  isSubscribed: boolean;
  tags: { tagId: string; label: string }[];
}

/**
 * Twelve entries share no factor with the step of 5 used below, so twelve neighbouring customers
 * within a block of sixteen get twelve different first names. A length divisible by 5 would leave
 * some names out of such a block.
 */
const FIRST = [
  "Aisyah",
  "Mei Ling",
  "Priya",
  "Nurul",
  "José",
  "Siti",
  "Wei Jie",
  "Kavitha",
  "Farah",
  "美玲",
  "Hafiz",
  "Grace",
];
const LAST = [
  "Rahman",
  "Tan",
  "Nair",
  "Abdullah",
  "Wong",
  "Lim",
  "Kumar",
  "Ismail",
  "Chong",
  "陈",
  "Lee",
  "Yusof",
  "Ong",
];
const NOTES = [
  "",
  "Prefers the window seat",
  "Allergic to lavender",
  "Brings her daughter",
  "",
  "Pays by card",
  "",
];
const TIERS = ["bronze", "silver", "gold"];

export const makeCustomers = (count: number): TrialCustomer[] =>
  Array.from({ length: count }, (_, index) => {
    // The shift by four bits adds one after every 16 customers, so that the cycles do not simply
    // repeat. At index 16 the first name is (80 + 1) % 12 = 9 and the last name (112 + 1) % 13 =
    // 9.
    const pick = <Value>(values: readonly Value[], step: number) =>
      values[(index * step + (index >> 4)) % values.length];
    const name = `${pick(FIRST, 5)} ${pick(LAST, 7)}`;
    return {
      customerId: `C${index + 1}`,
      name,
      phone: `+60 12-${String(1000000 + ((index * 7919) % 9000000)).replace(/(\d{3})/, "$1 ")}`,
      email: `customer${index + 1}@example.com`,
      tier: pick(TIERS, 1) ?? "",
      visits: (index * 13) % 90,
      spent: ((index * 7907) % 500000) / 100,
      birthday: 315532800 + ((index * 86400 * 37) % 900000000),
      note: pick(NOTES, 3) ?? "",
      isSubscribed: index % 3 === 0,
      tags: index % 4 === 0 ? [{ tagId: "vip", label: "VIP" }] : [],
    };
  });
