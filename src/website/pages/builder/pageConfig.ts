// What the builder knows of the mini-site: its pages, their sections, and the panels that hold the settings.

/** The settings panels. All but the first two are named after the widget that they configure. */
export const PANEL_ID = {
  HOME: "home",
  WIDGET_SELECTION: "widget-selection",
  BOOKING_SETTINGS: "booking-settings",
  TERMS_CONDITIONS: "terms-conditions",
  TEXT_SETTINGS: "text-settings",
  THEME_SETTINGS: "theme-settings",
  BUTTON_SETTINGS: "button-settings",
  ABOUT_STORE: "about-store",
  ABOUT_US: "about-us",
  HEADER: "header",
  OPENING_HOURS: "opening-hours",
  LINKS: "links",
  SOCIAL_MEDIA_ICONS: "social-media-icons",
  PROMOTIONAL_MESSAGE: "promotional-message",
  SERVICE_LIST: "service-list",
  STAFF_INTRODUCTION: "staff-introduction",
  CAROUSEL: "carousel",
  GALLERY: "gallery",
  PROMOTIONAL_SECTION: "promotional-section",
  CUSTOMER_DETAILS: "customer-details",
  PAYMENT_METHODS: "payment-methods",
  APPRECIATION_MESSAGE: "appreciation-message",
  CONTACT_US: "contact-us",
} as const;
/**
 * The union of the values above, such as "home" or "links". It shares its name with the constant,
 * so one import serves both as a type and as a value.
 */
export type PANEL_ID = (typeof PANEL_ID)[keyof typeof PANEL_ID];

/**
 * Narrows text of unknown origin to a panel id. It compares with the values and not the keys, so
 * "home" passes while "HOME", null and undefined do not. Typing the values as `unknown` is what
 * lets `includes` accept an argument of any type.
 */
export const isPanelId = (text: unknown): text is PANEL_ID => Object.values<unknown>(PANEL_ID).includes(text);

/**
 * The order is visible to the user, because the page menu in `TopControlPanel` lists these values
 * as they stand. The values are also the keys of the canvas layouts and of the page names.
 */
export const PAGE_TYPE = {
  LANDING: "landing",
  PAYMENT_DETAILS: "payment-details",
  COMPLETION_PAGE: "completed",
  V3_PAYMENT_DETAILS: "v3-payment-details",
  V3_COMPLETION_PAGE: "v3-completed",
} as const;
/**
 * The tables keyed by this type must be complete, so a new page does not compile until it has a
 * layout and its names.
 */
export type PAGE_TYPE = (typeof PAGE_TYPE)[keyof typeof PAGE_TYPE];

/**
 * Sorts the widgets into groups, which `listWidgetIds` selects by. The v3 pages have groups of
 * their own, so their sections do not turn up among those of the earlier pages.
 */
type WidgetType =
  | "booking-widget"
  | "payment-widget"
  | "completion-widget"
  | "v3-payment-widget"
  | "v3-completion-widget"
  | "appearance"
  | "page-settings";

/**
 * The shape that each row of the registry is checked against.
 */
interface WidgetRow {
  /**
   * Plain text here, because `WidgetId` is derived from the registry, and the registry is checked
   * against this type. Using it here would make the types circular.
   */
  id: string;
  /** The key of the caption. */
  title: string;
  type: WidgetType;
  /** Has a button that opens its settings. */
  configurable: boolean;
  /**
   * Independent of `removable`: a section may be moved and still be one that the page cannot do
   * without.
   */
  draggable: boolean;
  removable: boolean;
  /** In rows of the page. */
  height?: 1 | 2 | 3 | 4;
  /**
   * Several widgets may share a panel: "customer-details" and "v3-customer-details" both name the
   * one for customer details. A row may also have none, as "v3-order-summary" does.
   */
  settingsPanelId?: PANEL_ID;
  /** A panel that only describes the widget. */
  descriptionPanelId?: PANEL_ID;
}

const FREE = { draggable: true, removable: true };
/**
 * For sections that can change places but have to stay, such as the service list and the payment
 * methods.
 */
const MOVABLE = { draggable: true, removable: false };
const FIXED = { draggable: false, removable: false };

/**
 * Without `as const` the type would widen to `string`, and the rows that spread this would fail
 * the check against `WidgetRow`.
 */
const BOOKING = { type: "booking-widget", configurable: true } as const;
const PAYMENT = { type: "payment-widget", configurable: true } as const;
/**
 * These rows name a settings panel although `configurable` is false. That flag speaks only of a
 * button on the widget, so it does not tell whether a panel exists. They are groups of settings
 * and not sections, hence no height.
 */
const APPEARANCE = { type: "appearance", configurable: false, ...FREE } as const;
/**
 * Three of the four rows built on this reuse the panels of the earlier payment page.
 */
const V3_PAYMENT = { type: "v3-payment-widget", configurable: false, ...FIXED } as const;
const V3_COMPLETION = { type: "v3-completion-widget", configurable: false, ...FIXED } as const;

/**
 * `as const` keeps the literal ids and titles from which the types below are made, and `satisfies`
 * checks each row without widening them. Ids must be unique, as `findWidget` stops at the first
 * match. The order of the rows is the order in which `listWidgetIds` returns them. Where a row
 * spreads a preset, properties written after it would override those of the preset.
 */
export const WIDGET_REGISTRY = [
  {
    id: "header",
    title: "Header",
    type: "booking-widget",
    configurable: false,
    ...MOVABLE,
    height: 3,
    descriptionPanelId: PANEL_ID.HEADER,
  },
  {
    ...BOOKING,
    ...FREE,
    id: "social-media-icons",
    title: "SocialMediaIcons",
    height: 1,
    settingsPanelId: PANEL_ID.SOCIAL_MEDIA_ICONS,
  },
  {
    ...BOOKING,
    ...FREE,
    id: "promotional-message",
    title: "PromotionalMessage",
    height: 1,
    settingsPanelId: PANEL_ID.PROMOTIONAL_MESSAGE,
  },
  {
    ...BOOKING,
    ...MOVABLE,
    id: "service-list",
    title: "ServiceList",
    height: 4,
    settingsPanelId: PANEL_ID.SERVICE_LIST,
  },
  {
    ...BOOKING,
    ...FREE,
    id: "staff-introduction",
    title: "StaffIntroduction",
    height: 3,
    settingsPanelId: PANEL_ID.STAFF_INTRODUCTION,
  },
  {
    ...BOOKING,
    ...FREE,
    id: "carousel",
    title: "ImageCarousel",
    height: 3,
    settingsPanelId: PANEL_ID.CAROUSEL,
  },
  { ...BOOKING, ...FREE, id: "gallery", title: "ImageGallery", height: 2, settingsPanelId: PANEL_ID.GALLERY },
  {
    ...BOOKING,
    ...FREE,
    id: "promotional-section",
    title: "PromotionalSection",
    height: 2,
    settingsPanelId: PANEL_ID.PROMOTIONAL_SECTION,
  },
  {
    ...BOOKING,
    ...FREE,
    id: "about-store",
    title: "AboutStore",
    height: 2,
    settingsPanelId: PANEL_ID.ABOUT_STORE,
  },
  { ...BOOKING, ...FREE, id: "about-us", title: "AboutUs", height: 2, settingsPanelId: PANEL_ID.ABOUT_US },
  {
    ...APPEARANCE,
    id: "theme-settings",
    title: "ThemeSettings",
    settingsPanelId: PANEL_ID.THEME_SETTINGS,
  },
  { ...APPEARANCE, id: "text-settings", title: "TextSettings", settingsPanelId: PANEL_ID.TEXT_SETTINGS },
  {
    ...APPEARANCE,
    id: "button-settings",
    title: "ButtonSettings",
    settingsPanelId: PANEL_ID.BUTTON_SETTINGS,
  },
  {
    id: "booking-settings",
    title: "BookingSettings",
    type: "page-settings",
    configurable: false,
    ...FREE,
    settingsPanelId: PANEL_ID.BOOKING_SETTINGS,
  },
  {
    ...PAYMENT,
    ...MOVABLE,
    id: "customer-details",
    title: "CustomerDetails",
    height: 2,
    settingsPanelId: PANEL_ID.CUSTOMER_DETAILS,
  },
  {
    ...PAYMENT,
    ...FREE,
    id: "terms-conditions",
    title: "TermsAndConditions",
    height: 1,
    settingsPanelId: PANEL_ID.TERMS_CONDITIONS,
  },
  {
    ...PAYMENT,
    ...MOVABLE,
    id: "payment-methods",
    title: "PaymentMethods",
    height: 2,
    settingsPanelId: PANEL_ID.PAYMENT_METHODS,
  },
  {
    id: "appreciation-message",
    title: "AppreciationMessage",
    type: "completion-widget",
    configurable: false,
    ...MOVABLE,
    height: 1,
    settingsPanelId: PANEL_ID.APPRECIATION_MESSAGE,
  },
  {
    ...V3_PAYMENT,
    id: "v3-customer-details",
    title: "CustomerDetails",
    height: 2,
    settingsPanelId: PANEL_ID.CUSTOMER_DETAILS,
  },
  {
    ...V3_PAYMENT,
    id: "v3-payment-options",
    title: "PaymentMethods",
    height: 2,
    settingsPanelId: PANEL_ID.PAYMENT_METHODS,
  },
  {
    ...V3_PAYMENT,
    id: "v3-policies",
    title: "TermsAndConditions",
    height: 1,
    settingsPanelId: PANEL_ID.TERMS_CONDITIONS,
  },
  { ...V3_PAYMENT, id: "v3-order-summary", title: "OrderSummary", height: 3 },
  {
    ...V3_COMPLETION,
    id: "v3-status-banner",
    title: "AppreciationMessage",
    height: 2,
    settingsPanelId: PANEL_ID.APPRECIATION_MESSAGE,
  },
  { ...V3_COMPLETION, id: "v3-booking-details", title: "BookingDetails", height: 2 },
  { ...V3_COMPLETION, id: "v3-action-tiles", title: "ActionTiles", height: 1 },
  {
    ...BOOKING,
    ...FREE,
    id: "opening-hours",
    title: "OpeningHours",
    height: 2,
    settingsPanelId: PANEL_ID.OPENING_HOURS,
  },
  {
    ...BOOKING,
    ...FREE,
    id: "contact-us",
    title: "ContactUs",
    height: 3,
    settingsPanelId: PANEL_ID.CONTACT_US,
  },
  { ...BOOKING, ...FREE, id: "links", title: "Links", height: 3, settingsPanelId: PANEL_ID.LINKS },
] as const satisfies readonly WidgetRow[];

/**
 * Grows with the registry. Renaming or removing a row makes the canvas layouts that still use its
 * id fail to compile.
 */
export type WidgetId = (typeof WIDGET_REGISTRY)[number]["id"];

/** One section of the mini-site, or one group of its settings. */
export type MiniprogramWidget = WidgetRow & Pick<(typeof WIDGET_REGISTRY)[number], "id" | "title">;

/**
 * The same array under a wider type. The literal rows differ in their properties, and some lack
 * `height` or `settingsPanelId`. Seen as `MiniprogramWidget`, each has them as optional ones,
 * which can be read without first telling the rows apart.
 */
const WIDGETS: readonly MiniprogramWidget[] = WIDGET_REGISTRY;

/**
 * Takes any text, so an id from outside can be looked up without a check. The result is undefined
 * when no row has that id, and callers have to deal with that.
 */
export const findWidget = (widgetId: string) => WIDGETS.find(({ id }) => id === widgetId);

/**
 * Gives the ids of one group in registry order: "payment-widget" yields "customer-details",
 * "terms-conditions" and "payment-methods". This is not the order on the canvas, which has its own
 * lists.
 */
export const listWidgetIds = (type: WidgetType) =>
  WIDGETS.filter((widget) => widget.type === type).map(({ id }) => id);
