/*
 * Builds the help collections from one table of topics. Each topic becomes one collection per
 * language, and the language code is appended to the topic and to its slugs to form the ids. One
 * more collection, without a locale, gathers the same article in every language.
 */
import { HELP_LANGUAGES, type HelpLanguage } from "./readArticles.ts";

interface CollectionSeed {
  collectionId: string;
  title: string;
  summary?: string;
  locale?: string;
  articleIds: string[];
}

/**
 * Keyed by HelpLanguage, so a new language does not compile until each topic has its texts.
 */
type Texts = Record<HelpLanguage, [title: string, summary: string]>;

/**
 * Slugs stand here without a language, so each needs an article in every language. An article that
 * is listed nowhere, or twice, fails the test of the collections.
 */
const TOPICS: Record<string, { slugs: string[]; texts: Texts }> = {
  customers: {
    slugs: ["add-a-customer", "import-customers", "tag-a-customer", "manage-bookings"],
    texts: {
      en: ["Customers and bookings", "Who comes, and when."],
      zh: ["顾客与预约", "谁会来，什么时候来。"],
      ms: ["Pelanggan dan tempahan", "Siapa yang datang, dan bila."],
    },
  },
  selling: {
    slugs: [
      "set-up-services",
      "create-a-package",
      "sell-a-package",
      "use-vouchers",
      "give-a-discount",
      "set-up-payment-methods",
      "design-receipts",
      "find-a-payment",
      "void-a-sale",
      "invoices-and-quotations",
    ],
    texts: {
      en: ["Catalogue and checkout", "What you offer, and how you sell it."],
      zh: ["目录与收银", "您提供什么，怎么销售。"],
      ms: ["Katalog dan kaunter bayaran", "Apa yang anda tawarkan, dan cara menjualnya."],
    },
  },
  running: {
    slugs: [
      "explain-my-reports",
      "export-a-report",
      "record-an-expense",
      "invite-your-team",
      "see-who-works",
      "set-commissions",
      "change-opening-hours",
      "set-up-your-website",
      "run-a-campaign",
    ],
    texts: {
      en: ["Reports and team", "How the business is doing, and who runs it with you."],
      zh: ["报表与团队", "生意如何，和谁一起经营。"],
      ms: ["Laporan dan pasukan", "Prestasi perniagaan, dan siapa yang menguruskannya bersama anda."],
    },
  },
};

/**
 * "customers" in "en" becomes "customers-en" and lists "add-a-customer-en" first. Three topics in
 * three languages make nine collections, and the shared one is the tenth.
 */
export const HELP_COLLECTIONS: CollectionSeed[] = [
  ...HELP_LANGUAGES.flatMap((locale) =>
    Object.entries(TOPICS).map(([topic, { slugs, texts }]) => ({
      collectionId: `${topic}-${locale}`,
      title: texts[locale][0],
      summary: texts[locale][1],
      locale,
      articleIds: slugs.map((slug) => `${slug}-${locale}`),
    })),
  ),
  // For the readers of every language.
  {
    collectionId: "help",
    title: "Help · 帮助 · Bantuan",
    articleIds: HELP_LANGUAGES.map((locale) => `get-help-${locale}`),
  },
];
