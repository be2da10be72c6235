// The articles of the help centre, as they lie in articles/: a title, a summary, and the rest in Markdown.
import { readFileSync } from "node:fs";
import type { HelpArticle } from "../../contracts/records/HelpArticle.ts";

export const HELP_LANGUAGES = ["en", "zh", "ms"] as const;
export type HelpLanguage = (typeof HELP_LANGUAGES)[number];

/** By slug, in the order in which people need them; the words in bold in a text are those of the screen. */
const TAGS: Record<string, string[]> = {
  "add-a-customer": ["Customers"],
  "import-customers": ["Customers", "DataMigration"],
  "tag-a-customer": ["Customers", "Tags"],
  "manage-bookings": ["Appointments"],
  "set-up-services": ["Services"],
  "create-a-package": ["Packages"],
  "sell-a-package": ["Packages", "Checkout"],
  "use-vouchers": ["Vouchers", "Checkout"],
  "give-a-discount": ["Discounts", "Checkout"],
  "set-up-payment-methods": ["Payments", "Checkout"],
  "design-receipts": ["Receipt", "Checkout"],
  "find-a-payment": ["Payments"],
  "void-a-sale": ["Payments"],
  "invoices-and-quotations": ["Payments"],
  "record-an-expense": ["Expenses"],
  "explain-my-reports": ["Reports"],
  "export-a-report": ["Reports"],
  "invite-your-team": ["Team"],
  "see-who-works": ["Team"],
  "set-commissions": ["Team"],
  "change-opening-hours": ["Settings"],
  "set-up-your-website": ["Settings"],
  "run-a-campaign": ["Marketing"],
  "get-help": ["Helps"],
};

export const HELP_SLUGS = Object.keys(TAGS);

let articles: HelpArticle[] | undefined;

export function readArticles(): HelpArticle[] {
  articles ??= HELP_LANGUAGES.flatMap((locale) => HELP_SLUGS.map((slug) => readArticle(slug, locale)));
  return articles;
}

/** "zh-CN" is "zh"; who speaks another language reads English. */
export const toHelpLanguage = (locale: unknown): HelpLanguage =>
  HELP_LANGUAGES.find((language) => language === String(locale).split("-")[0]) ?? "en";

function readArticle(slug: string, locale: string): HelpArticle {
  const [title = "", summary = "", ...content] = readFile(`${locale}/${slug}.md`).trim().split("\n\n");
  return {
    articleId: `${slug}-${locale}`,
    slug,
    locale,
    title: title.replace("# ", ""),
    summary,
    content: content.join("\n\n").replace("](calendar)", `](${CALENDAR})`),
    tags: TAGS[slug] ?? [],
  };
}

const readFile = (name: string, encoding: BufferEncoding = "utf8") =>
  readFileSync(new URL(`articles/${name}`, import.meta.url), encoding);

/** The picture itself, so that nobody has to serve it. */
const CALENDAR = `data:image/svg+xml;base64,${readFile("calendar.svg", "base64")}`;
