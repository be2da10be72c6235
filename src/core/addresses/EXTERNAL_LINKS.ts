import { SETTINGS } from "../configuration/settings.ts";

/** Pages outside the dashboard. */
export const EXTERNAL_LINKS = {
  TERMS_AND_CONDITIONS: SETTINGS.termsAndConditions,
  PRIVACY_POLICY: SETTINGS.privacyPolicy,
  WHATSAPP_SUPPORT: SETTINGS.supportChat,
  APP_STORE: SETTINGS.appStore,
  PLAY_STORE: SETTINGS.playStore,
} as const;
