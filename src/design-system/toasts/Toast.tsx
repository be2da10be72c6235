/*
 * Picks the look of a toast by its `variant`; a banner has no countdown, so `countKey` goes only
 * to the card.
 */
import { ToastBanner } from "./ToastBanner.tsx";
import { ToastCard, type ToastCardProps } from "./ToastCard.tsx";

export type ToastProps = ToastCardProps;

export function Toast({ countKey, ...toast }: ToastProps) {
  return toast.variant === "banner" ? (
    <ToastBanner {...toast} />
  ) : (
    <ToastCard {...toast} countKey={countKey} />
  );
}
