/*
 * Chooses which discounted services are promoted, and why. PromotionalSectionPanel reads the
 * services, keeps those that canBePromoted accepts and passes them to a virtualised list. Each row
 * reports a reason, or undefined to drop its service, and the list applies that to a map of
 * reasons by service id. All writes go through rebuildPromotions, which takes the old data and a
 * callback that edits the map.
 */
import { useVirtualizer } from "@tanstack/react-virtual";
import { useMemo, useRef } from "react";
import { useTranslation } from "react-i18next";
import type { Service } from "../../../../../../contracts/records/Service.ts";
import { DEFAULT_CURRENCY, getCurrencySymbol } from "../../../../../../rules/currencies.ts";
import { useServices } from "../../../../../catalogue/records/useServices.ts";
import { Card } from "../../../../../design-system/cards/Card.tsx";
import { ToggleRow } from "../../../../../design-system/choices/ToggleRow.tsx";
import { EmptyState } from "../../../../../design-system/display/EmptyState.tsx";
import { TextField } from "../../../../../design-system/fields/TextField.tsx";
import { Stack } from "../../../../../design-system/layout/Stack.tsx";
import { Skeleton } from "../../../../../design-system/loader/Skeleton.tsx";
import { ReadingFailure } from "../../../../../design-system/toasts/ReadingFailure.tsx";
import { useLandingPageWidget } from "../useLandingPageWidget.ts";
import styles from "./PromotionalSectionPanel.module.css";
import {
  canBePromoted,
  LONGEST_DISCOUNT_REASON,
  readDiscountReasons,
  rebuildPromotions,
} from "./promotions.ts";

/** Chooses the discounted services that the landing page shows. */
export function PromotionalSectionPanel() {
  const { t } = useTranslation();
  const { services, optionStatus, error, refetch } = useServices({ filter: "none" });
  const eligible = useMemo(() => services.filter(canBePromoted), [services]);
  const { data, changeData } = useLandingPageWidget("promotional-section");

  // Loading is checked first, or the still empty list would be taken for having nothing to
  // promote. A failure replaces the panel only when no services are at hand; services already read
  // stay usable.
  if (optionStatus === "loading") return <Placeholders />;
  if (error && services.length === 0)
    return <ReadingFailure failure={error} onRetry={() => void refetch()} />;
  if (eligible.length === 0) {
    return (
      <EmptyState title={t("NoServicesAvailableForPromotion")}>
        {t("PromotionalServicesRequireDiscountsAndOnlineBooking")}
      </EmptyState>
    );
  }
  // The empty callback leaves the promotions as they are: only isActive differs, yet the data is
  // rebuilt in the same way as for a changed promotion.
  return (
    <Stack>
      <PromotedServices services={eligible} />
      <ToggleRow
        label={t("Active")}
        isSelected={data.isActive ?? true}
        onChange={(isActive) => changeData((old) => rebuildPromotions({ ...old, isActive }, () => {}))}
      />
    </Stack>
  );
}

/** A longer list scrolls by itself, and draws only the services in view. */
const MOST_AT_ONCE = 20;

function PromotedServices({ services }: { services: readonly Service[] }) {
  const { data, changeData } = useLandingPageWidget("promotional-section");
  // Maps a service id to its reason. An empty reason still means promoted; only a missing key
  // means not promoted.
  const reasons = readDiscountReasons(data);
  const scroller = useRef<HTMLDivElement>(null);
  // Row heights vary, since a promoted service also has a text field, so 104 serves only until a
  // row is measured. For 30 rows not yet measured the total is 30 × 104 + 29 × 12 = 3468 pixels.
  const rows = useVirtualizer({
    count: services.length,
    // Read through a function because the ref is still null during the first render.
    getScrollElement: () => scroller.current,
    // Keyed by service, so that a measured height stays with its service if the list changes
    // order.
    getItemKey: (index) => services[index]?.serviceId ?? index,
    estimateSize: () => 104,
    gap: 12,
    overscan: 3,
    useFlushSync: false,
  });
  // With 20 services the outer element gets no class; the 21st brings in the scroller. The rows
  // are placed by their top offset, so the inner element is given the height of the whole list.
  return (
    <div ref={scroller} className={services.length > MOST_AT_ONCE ? styles.scroller : undefined}>
      <div className={styles.rows} style={{ height: rows.getTotalSize() }}>
        {rows.getVirtualItems().map(({ key, index, start }) => {
          const service = services[index];
          // An index without a service draws nothing. The virtualizer reads data-index in
          // measureElement to know which row it has measured, so the two belong together.
          return (
            service && (
              <div
                key={key}
                ref={rows.measureElement}
                data-index={index}
                className={styles.row}
                style={{ top: start }}
              >
                <PromotedService
                  service={service}
                  reason={reasons.get(service.serviceId)}
                  onChange={(reason) =>
                    changeData((old) =>
                      rebuildPromotions(old, (all) =>
                        reason === undefined
                          ? all.delete(service.serviceId)
                          : all.set(service.serviceId, reason),
                      ),
                    )
                  }
                />
              </div>
            )
          );
        })}
      </div>
    </div>
  );
}

interface PromotedServiceProps {
  service: Service;
  /** Undefined while the service is not promoted. */
  reason: string | undefined;
  /**
   * Any string keeps the service promoted, even an empty one; undefined takes it out.
   */
  onChange(reason: string | undefined): void;
}

/**
 * Switching on sends an empty reason, which makes the text field appear. Switching off sends
 * undefined, and the reason typed so far goes with it.
 */
function PromotedService({ service, reason, onChange }: PromotedServiceProps) {
  const { t } = useTranslation();
  const { name, discount = 0, discountValue = 0, price } = service;
  // An empty currency falls back to the default too, which ?? would not do.
  const symbol = getCurrencySymbol(price?.currency || DEFAULT_CURRENCY);
  // A percentage wins over a fixed amount. A discount of 20 gives "20%"; with no percentage and a
  // discountValue of 10 in ringgit it gives "RM10", shown as "-RM10".
  const amount = discount > 0 ? `${discount}%` : `${symbol}${discountValue}`;
  return (
    <Card>
      <Stack $size="S_150">
        <ToggleRow
          isAtEnd
          $preset="h5"
          label={name || "-"}
          description={`${t("CurrentDiscount")}: -${amount}`}
          isSelected={reason !== undefined}
          onChange={(isPromoted) => onChange(isPromoted ? "" : undefined)}
        />
        {reason !== undefined && (
          <TextField
            fullWidth
            label={t("DiscountReason")}
            placeholder={t("EgLimitedTimeOffer")}
            description={`${reason.length}/${LONGEST_DISCOUNT_REASON}`}
            value={reason}
            onChange={onChange}
          />
        )}
      </Stack>
    </Card>
  );
}

/**
 * Three outlines of cards, which hold the place of the list while the services load.
 */
const Placeholders = () => (
  <Stack>
    {["first", "second", "third"].map((key) => (
      <Card key={key}>
        <Stack $size="S_100">
          <Skeleton size="large" style={{ width: "60%" }} />
          <Skeleton size="small" style={{ width: "40%" }} />
        </Stack>
      </Card>
    ))}
  </Stack>
);
