import { useEffect, useRef } from "react";
import { useTranslation } from "react-i18next";
import { useLocation, useNavigationType } from "react-router";
import { useStore } from "zustand";
import { ROUTES } from "../../core/addresses/ROUTES.ts";
import { hasUnsavedWork } from "../../core/services/unsavedWork.ts";
import { useAppStore } from "../../core/session/AppContext.ts";
import { appUpdateStore } from "./appUpdateStore.ts";

/** Starts a newer version with the next page, where this one had unsaved edits, and says so. */
export function WaitingVersion() {
  const { t } = useTranslation();
  const { pathname } = useLocation();
  const step = useNavigationType();
  const addToast = useAppStore((state) => state.addGlobalToast);
  const isWaiting = useStore(appUpdateStore, (state) => state.startsWithNextPage);
  const page = useRef(pathname);
  useEffect(() => {
    if (isWaiting) addToast({ toastId: "waiting-version", title: t("UpdateStartsWithNextPage") });
  }, [isWaiting, addToast, t]);
  useEffect(() => {
    // A new record only gets its own address by its first save.
    const isOther = page.current !== pathname && step !== "REPLACE";
    page.current = pathname;
    // The pages of the till share a cart, and a customer waits for her receipt.
    const isFree = !hasUnsavedWork() && pathname !== ROUTES.CHECKOUT_COMPLETED;
    if (isOther && isWaiting && isFree) location.reload();
  }, [pathname, step, isWaiting]);
  return null;
}
