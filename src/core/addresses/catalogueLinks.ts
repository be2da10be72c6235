/*
 * Turns a catalogue kind into the address of its list or of one record. A single table pairs the
 * list route of a kind with its details route, and one type guard decides whether a kind is in
 * that table. For a kind that is not, the two builders differ: the list falls back to services,
 * while the details address is empty.
 */
import { CATALOGUE_TYPE } from "../../../contracts/catalogue.ts";
import { fillAddress } from "./fillAddress.ts";
import { ROUTES } from "./ROUTES.ts";

/** The kinds of items that have pages of their own. */
const PAGES = {
  [CATALOGUE_TYPE.SERVICE]: [ROUTES.CATALOGUES_SERVICES, ROUTES.CATALOGUES_SERVICES_DETAILS],
  [CATALOGUE_TYPE.PRODUCT]: [ROUTES.CATALOGUES_PRODUCTS, ROUTES.CATALOGUES_PRODUCTS_DETAILS],
  [CATALOGUE_TYPE.PACKAGE]: [ROUTES.CATALOGUES_PACKAGES, ROUTES.CATALOGUES_PACKAGES_DETAILS],
  [CATALOGUE_TYPE.DISCOUNT]: [ROUTES.CATALOGUES_DISCOUNTS, ROUTES.CATALOGUES_DISCOUNTS_DETAILS],
  [CATALOGUE_TYPE.VOUCHER]: [ROUTES.CATALOGUES_VOUCHERS, ROUTES.CATALOGUES_VOUCHERS_DETAILS],
  [CATALOGUE_TYPE.REWARD_PROGRAM]: [
    ROUTES.CATALOGUES_REWARD_PROGRAM,
    ROUTES.CATALOGUES_REWARD_PROGRAM_DETAILS,
  ],
  [CATALOGUE_TYPE.COMMISSION_PATTERN]: [
    ROUTES.CATALOGUES_COMMISSION_PATTERNS,
    ROUTES.CATALOGUES_COMMISSION_PATTERNS_DETAILS,
  ],
} as const;

type CatalogueType = CATALOGUE_TYPE | undefined;

/**
 * Undefined is ruled out first, since "in" would look for a key named "undefined". The narrowed
 * type then lets PAGES be indexed without a cast.
 */
const hasPages = (type: CatalogueType): type is keyof typeof PAGES => type !== undefined && type in PAGES;

export const buildCatalogueListLink = (type: CatalogueType): string =>
  hasPages(type) ? PAGES[type][0] : ROUTES.CATALOGUES_SERVICES;

/** Empty for a kind without pages. */
export const buildCatalogueDetailsLink = ({ type, id = "" }: { type: CatalogueType; id?: string }): string =>
  hasPages(type) ? fillAddress(PAGES[type][1], { id }) : "";

/**
 * An id left out becomes "" by the default above, so the result is the details route with nothing
 * in its place, not an empty string.
 */
export const buildCommissionPatternDetailsLink = (id?: string): string =>
  buildCatalogueDetailsLink({ type: CATALOGUE_TYPE.COMMISSION_PATTERN, id });

/** The create page of a kind, opened with a copy of this record. */
export const buildDuplicateLink = (createHref: string, id: string): string =>
  `${createHref}?${new URLSearchParams({ duplicate: id })}`;
