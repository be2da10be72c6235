// Links that open the phone app lead to their page, also when they arrive before the router.
import { useEffect } from "react";
import { useNavigate } from "react-router";
import { findInsideAddress } from "../../core/addresses/findInsideAddress.ts";
import { watchOpenedLinks } from "../../core/device/phoneApp.ts";
import { isNativeRuntime } from "../../core/device/phoneShell.ts";
import { logger } from "../../core/logging/logger.ts";

let navigateTo: ((address: string) => void) | undefined;
let pendingAddress: string | undefined;
let isListening = false;

export function useDeepLinks(): void {
  const navigate = useNavigate();
  useEffect(() => {
    if (!isNativeRuntime()) return;
    navigateTo = (address) => void navigate(address);
    // The link that started the app comes as an event, too.
    if (!isListening) watchOpenedLinks(handleDeepLink);
    isListening = true;
    if (pendingAddress !== undefined) navigateTo(pendingAddress);
    pendingAddress = undefined;
  }, [navigate]);
}

export function handleDeepLink(link: string): void {
  try {
    const address = findInsideAddress(new URL(link));
    if (address === undefined) return;
    if (navigateTo === undefined) pendingAddress = address;
    else navigateTo(address);
  } catch (failure) {
    logger.error("[DeepLink] Failed to parse URL", failure);
  }
}
