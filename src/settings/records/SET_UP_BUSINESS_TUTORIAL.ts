/*
 * Holds the guided tour of a business's general settings as plain data: a Tutorial has tasks, a
 * task has steps, and a step names the hotspot it belongs to. Nothing here shows the tour or
 * records progress. The texts are keys, so wording changes belong in the translations.
 */
import { ROUTES } from "../../core/addresses/ROUTES.ts";

/**
 * The values are plain strings, and the type of the same name below is the union of them, so a new
 * tag is added here alone.
 */
export const TUTORIAL_TAG = {
  BUSINESS: "business",
  BOOKING: "booking",
  PAYMENT: "payment",
  INITIAL_SETUP: "initialSetup",
} as const;
export type TUTORIAL_TAG = (typeof TUTORIAL_TAG)[keyof typeof TUTORIAL_TAG];

/** Titles and contents are text keys. */
export interface Tutorial {
  /** Names the tour, and is the namespace of its texts. */
  i18nContentKey: "tutorial.set-up-business";
  completed: boolean;
  title: string;
  page: ROUTES;
  description: string;
  tags: readonly TUTORIAL_TAG[];
  /**
   * Tasks and their steps are ordered lists, and their order here is the order in which the tour
   * is written.
   */
  tasks: readonly { title: string; steps: readonly TutorialStep[] }[];
}

export interface TutorialStep {
  title: string;
  content: string;
  /** Of the hotspot at which the step shows. */
  annotationId: string;
}

/**
 * Four tasks with six steps, the one for the save button last, since it comes after the fields are
 * filled in. A step's annotationId has to equal the id of a hotspot on the page;
 * "regulatory.malaysia.registrationId", for instance, is one whole id and not a path that is
 * followed here.
 */
export const SET_UP_BUSINESS_TUTORIAL: Tutorial = {
  i18nContentKey: "tutorial.set-up-business",
  completed: false,
  title: "SetUpProfile",
  page: ROUTES.SETTINGS_BUSINESS_GENERAL,
  description: "SetUpProfileDesc",
  tags: [TUTORIAL_TAG.INITIAL_SETUP, TUTORIAL_TAG.BUSINESS],
  tasks: [
    {
      title: "BasicInformation",
      steps: [
        { title: "MerchantName", content: "MerchantNameDesc", annotationId: "name" },
        { title: "Shortcode", content: "ShortcodeDesc", annotationId: "shortcode" },
      ],
    },
    {
      title: "OperationSettings",
      steps: [
        { title: "Timezone", content: "TimezoneDesc", annotationId: "timeZone" },
        { title: "Currency", content: "CurrencyDesc", annotationId: "currency" },
      ],
    },
    {
      title: "RegulatoryInformation",
      steps: [
        {
          title: "RegistrationNumber",
          content: "RegistrationNumberDesc",
          annotationId: "regulatory.malaysia.registrationId",
        },
      ],
    },
    {
      title: "SaveChanges",
      steps: [{ title: "SaveChanges", content: "SaveChangesDesc", annotationId: "saveButton" }],
    },
  ],
};
