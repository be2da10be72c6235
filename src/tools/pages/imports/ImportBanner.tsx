/*
 * Wraps a banner toast without a close button in a live region and scrolls it into view when it
 * appears.
 */
import type { ReactNode } from "react";
import type { ToastColor } from "../../../core/toasts/ToastItem.ts";
import { Toast } from "../../../design-system/toasts/Toast.tsx";

interface ImportBannerProps {
  color?: ToastColor;
  title: string;
  children: ReactNode;
}

/** On phones the example and the instructions lie above it. */
const scrollIntoView = (banner: HTMLElement | null) => banner?.scrollIntoView({ block: "nearest" });

/**
 * Danger is announced as an alert, other colours as a status. The ref callback is one constant
 * function, so React does not run it again, and scroll again, on every render.
 */
export const ImportBanner = ({ color = "information", title, children }: ImportBannerProps) => (
  <div role={color === "danger" ? "alert" : "status"} ref={scrollIntoView}>
    <Toast toastId="import" variant="banner" hideClose color={color} title={title}>
      {children}
    </Toast>
  </div>
);
