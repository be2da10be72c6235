/*
 * Frames a phone page of the sale with a header, a scrolling body, a dock for the main actions,
 * and the hosts for announcements and payment dialogs. The pages supply the content and addresses;
 * the frame itself reads from the store whether there is anything to act on.
 */
import type { ReactNode } from "react";
import { useNavigate } from "react-router";
import type { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { PageHeader } from "../../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../../shell/header/PageLayout.tsx";
import { MobileBodyContainer } from "../../../shell/share/MobileBodyContainer.tsx";
import { CartAnnouncement } from "../cart/CartAnnouncement.tsx";
import { PaymentModalHost } from "../payment/PaymentModalHost.tsx";
import { useCheckoutStore } from "../store/useCheckoutStore.ts";
import styles from "./review.module.css";

export interface PhoneSalePageProps {
  href: ROUTES;
  /**
   * A fixed address rather than a step in the browser history, so going back leads to the same
   * page however this one was reached.
   */
  backHref: ROUTES;
  title: string;
  /** Shown while the cart has lines. */
  dock: ReactNode;
  children: ReactNode;
}

/** The frame of the two steps in which a phone reviews and pays. */
export function PhoneSalePage({ href, backHref, title, dock, children }: PhoneSalePageProps) {
  const navigate = useNavigate();
  // Once the last line is removed the dock disappears, so an empty cart can be neither saved nor
  // paid from it.
  const hasItems = useCheckoutStore((state) => state.currentCart.items.length > 0);
  return (
    <PageLayout
      href={href}
      headerSlot={<PageHeader title={title} onNavigateBack={() => void navigate(backHref)} />}
    >
      <MobileBodyContainer className={styles.phone}>{children}</MobileBodyContainer>
      {hasItems && <div className={styles.dock}>{dock}</div>}
      <CartAnnouncement />
      <PaymentModalHost />
    </PageLayout>
  );
}
