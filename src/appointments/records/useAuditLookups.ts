/*
 * Collects from six hooks the translation, time zone, locale and record finders that make up
 * `AuditLookups`.
 */
import { useTranslation } from "react-i18next";
import { useServices } from "../../catalogue/records/useServices.ts";
import { useAppContext } from "../../core/session/AppContext.ts";
import { useDateLanguage } from "../../core/time/useDateLanguage.ts";
import { useTimeZone } from "../../core/time/useTimeZone.ts";
import { useMembers } from "../../team/records/useMembers.ts";
import type { AuditLookups } from "./formatAuditValue.ts";

/**
 * The object is built anew on each render, so an effect or memo that depends on it as a whole runs
 * again each time.
 */
export const useAuditLookups = (): AuditLookups => ({
  t: useTranslation().t,
  timeZone: useTimeZone().timeZone,
  locale: useDateLanguage(),
  branches: useAppContext().branches,
  getMemberById: useMembers().getMemberById,
  getServiceById: useServices().getServiceById,
});
