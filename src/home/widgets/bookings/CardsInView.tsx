import { useVirtualizer } from "@tanstack/react-virtual";
import { type ReactNode, useContext, useEffect, useRef } from "react";
import type { Booking } from "../../../../contracts/records/Booking.ts";
import { EditModeContext } from "../../../design-system/board/boardContexts.ts";
import { ColoredList } from "../../../design-system/display/ColoredList.tsx";
import styles from "./bookings.module.css";

export interface CardsInViewProps {
  bookings: readonly Booking[];
  /** Gives each card an edge, as a trail. */
  isTrail?: boolean;
  children: (booking: Booking) => ReactNode;
}

/** In px, as the style sheets have them. */
const GAPS = { cards: 8, trail: 20 };

/** Scrolls by itself, and draws only the cards that can be seen. */
export function CardsInView({ bookings, isTrail, children }: CardsInViewProps) {
  const scroller = useRef<HTMLDivElement>(null);
  const rows = useVirtualizer({
    count: bookings.length,
    getScrollElement: () => scroller.current,
    getItemKey: (index) => bookings[index]?.bookingId ?? index,
    estimateSize: () => 120,
    gap: isTrail ? GAPS.trail : GAPS.cards,
    overscan: 2,
    useFlushSync: false,
  });
  // A widget that is moved on the board comes back scrolled to its top, and the browser tells nobody.
  const isEditMode = useContext(EditModeContext);
  useEffect(() => {
    if (isEditMode) return () => queueMicrotask(() => scroller.current?.dispatchEvent(new Event("scroll")));
  }, [isEditMode]);

  const inView = rows.getVirtualItems();
  const cards = inView.flatMap(({ index, key }) => {
    const booking = bookings[index];
    if (booking === undefined) return [];
    return (
      <div key={key} ref={rows.measureElement} data-index={index}>
        {children(booking)}
      </div>
    );
  });
  return (
    <div ref={scroller} className={styles.scroller}>
      <div style={{ height: rows.getTotalSize(), paddingTop: inView[0]?.start }}>
        {isTrail ? <ColoredList items={cards} /> : <div className={styles.cards}>{cards}</div>}
      </div>
    </div>
  );
}
