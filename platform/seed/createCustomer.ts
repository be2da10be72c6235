// Customers as a salon in Malaysia meets them.
import type { Customer } from "../../contracts/records/Customer.ts";
import type { TagLabel } from "../../contracts/records/Tag.ts";
import { createRandom, type Random } from "./createRandom.ts";
import { dateOf, dayOf, timeOn } from "./localTime.ts";

export interface NewCustomer {
  customerId: string;
  businessId: string;
  branchId: string;
  reference: string;
  signedUpDate: number;
}

/**
 * Each tag takes one draw in createCustomer, so adding or removing one shifts every draw after it
 * and changes the email, note and points of customers.
 */
export const CUSTOMER_TAGS: TagLabel[] = [
  { tagId: "vip", label: "VIP" },
  { tagId: "regular", label: "Regular" },
  { tagId: "student", label: "Student" },
  { tagId: "sensitive-skin", label: "Sensitive skin" },
];

/**
 * Ages in days, with years of 365 days and no leap days: 5,840 for the youngest and 25,550 for the
 * oldest.
 */
const YOUNGEST = 16 * 365;
const OLDEST = 70 * 365;

export function createCustomer({ signedUpDate, ...known }: NewCustomer): Customer {
  // Seeded by business and customer id, so the same customer gets the same name, tags and contacts
  // on each run. The draws depend on their order; a new one shifts those that follow.
  const random = createRandom(`${known.businessId} ${known.customerId}`);
  // Steers the choice of given name and the form of the full name. One in ten customers still
  // shows preferNotToSay as gender, whatever was drawn here.
  const isMale = random.chance(0.3);
  const customerName = nameSomebody(random, isMale);
  // Counted back from the day of signing up, so everybody is at least 16 years of 365 days old on
  // that day.
  const birthday = dayOf(signedUpDate) - random.integer(YOUNGEST, OLDEST);
  const tagsFull = CUSTOMER_TAGS.filter(() => random.chance(0.15));
  // Every run of characters other than letters, digits and underscores becomes one dot: "Thivya
  // a/p Gopal" gives "thivya.a.p.gopal". Namesakes share a mailbox, so it does not identify a
  // customer.
  const mailbox = customerName.toLowerCase().replace(/\W+/g, ".");
  return {
    ...known,
    customerName,
    gender: random.chance(0.1) ? "preferNotToSay" : isMale ? "male" : "female",
    // A block of numbers that nobody has been given.
    customerPhoneNo: `+60120${random.integer(100_000, 999_999)}`,
    customerEmail: random.chance(0.8) ? `${mailbox}@example.com` : "",
    birthday: timeOn(birthday),
    birthdayMonthDay: dateOf(birthday).slice(5),
    tags: tagsFull.map(({ tagId }) => tagId),
    tagsFull,
    note: random.chance(0.12) ? random.pick(REMARKS) : "",
    addresses: [],
    customAttributes: {},
    balance: 0,
    credit: 0,
    rewardPts: random.integer(0, 40) * 10,
    totalSpentLifeTime: 0,
    signedUpDate,
    lastUpdated: signedUpDate,
    credits: [],
    vouchers: [],
    notes: [],
    history: [],
  };
}

const REMARKS = [
  "Allergic to ammonia: use the gentle colour.",
  "Prefers a quiet corner and no small talk.",
  "Please call, never answers messages.",
  "Always ten minutes late; book with a margin.",
  "Likes her tea without sugar.",
  "Parks in the basement and needs a ticket.",
];

/**
 * Takes three draws: the people, the given name, and the father's or family name within join.
 */
function nameSomebody(random: Random, isMale: boolean): string {
  const { women, men, join } = random.pick(PEOPLES);
  return join(random.pick(isMale ? men : women), random, isMale);
}

/**
 * Given names are kept apart from the rest because each people builds the full name in its own
 * way, which join settles.
 */
interface People {
  women: string[];
  men: string[];
  join(givenName: string, random: Random, isMale: boolean): string;
}

const MALAY: People = {
  women: split(
    "Nur Aina, Siti Nurhaliza, Farah Nadia, Nurul Izzah, Aishah, Hidayah, Syazwani, Amira, Zulaikha, Balqis",
  ),
  men: split("Muhammad Amirul, Ahmad Faiz, Hakim, Azlan, Shahrul Nizam, Izzat, Faris, Khairul Anuar"),
  // The father's name follows, as in "Hakim bin Idris" or "Aishah binti Azman".
  join: (name, random, isMale) => `${name} ${isMale ? "bin" : "binti"} ${random.pick(MALAY_FATHERS)}`,
};
/**
 * Declared below its use, which works because join reads it only when called, after the module has
 * loaded.
 */
const MALAY_FATHERS = split(
  "Abdullah, Zulkifli, Azman, Kamaruddin, Roslan, Hashim, Yusof, Mansor, Idris, Ghazali, Salleh",
);

const CHINESE: People = {
  women: split("Mei Ling, Hui Min, Xin Yi, Siew Lan, Pei Shan, Jia Wen, Li Ying, Kah Yan, Shu Fen, Michelle"),
  men: split("Kah Wai, Chee Keong, Jun Hao, Wei Jie, Boon Seng, Zhi Hao, Kok Leong, Jason"),
  // The family name goes first: "Tan Mei Ling".
  join: (name, random) => `${random.pick(CHINESE_FAMILIES)} ${name}`,
};
const CHINESE_FAMILIES = split("Tan, Lim, Lee, Wong, Ng, Chan, Ong, Teoh, Goh, Chong, Yap, Khoo, Cheah, Low");

const INDIAN: People = {
  women: split("Thivya, Shalini, Anjali, Deepa, Kalaivani, Meena, Pavithra, Sangeetha"),
  men: split("Arjun, Vikram, Suresh, Dinesh, Prakash, Ganesh, Logan"),
  // The father's name follows a/l for a man and a/p for a woman, as in "Arjun a/l Gopal".
  join: (name, random, isMale) => `${name} ${isMale ? "a/l" : "a/p"} ${random.pick(INDIAN_FATHERS)}`,
};
const INDIAN_FATHERS = split("Krishnan, Ramasamy, Muthusamy, Gopal, Selvaraju, Chandran, Perumal, Maniam");

const OTHER: People = {
  women: split("Melissa, Grace, Emma, Hana, Dayang, Maria"),
  men: split("Daniel, Awang, Kenji, Oliver, Jerome"),
  join: (name, random) => `${name} ${random.pick(OTHER_FAMILIES)}`,
};
const OTHER_FAMILIES = split(
  "Gimbang, anak Ngumbang, Majalap, Clarke, Santos, Tanaka, Nguyen, de Souza, Petersen",
);

// As often as one meets them.
const PEOPLES = [MALAY, MALAY, MALAY, MALAY, CHINESE, CHINESE, CHINESE, INDIAN, INDIAN, OTHER];

/**
 * Cuts at a comma followed by one space, so names of two words such as "Mei Ling" stay whole.
 * Nothing is trimmed: without that space two names would stay joined. The lists above can call
 * this before its declaration because function declarations are hoisted.
 */
function split(names: string): string[] {
  return names.split(", ");
}
