/*
 * Searches the services of a branch and hands over the one that is pressed. The typed text is
 * debounced, then findServices narrows and sorts what the branch offers. Only rows in or near the
 * view are drawn: the virtualizer works from the number of services found and from the scrolling
 * element that PickList gives through listRef, and tells each row its offset.
 */
import { useVirtualizer } from "@tanstack/react-virtual";
import { useMemo, useState } from "react";
import { useTranslation } from "react-i18next";
import type { Service } from "../../../../contracts/records/Service.ts";
import { foldText } from "../../../../rules/foldText.ts";
import { filterByBranchAvailability } from "../../../catalogue/records/filterByBranchAvailability.ts";
import { useServices } from "../../../catalogue/records/useServices.ts";
import { formatHtmlString } from "../../../core/values/htmlTexts.ts";
import { EmptyState } from "../../../design-system/display/EmptyState.tsx";
import { LoadFailure } from "../../../design-system/loader/LoadFailure.tsx";
import { TilesSkeleton } from "../../../design-system/loader/TilesSkeleton.tsx";
import { PickList } from "../../../design-system/search/PickList.tsx";
import { useDebouncedValue } from "../../../design-system/search/useDebouncedValue.ts";
import { useBusinessCurrency } from "../../../payments/records/useBusinessCurrency.ts";
import { formatServicePrice } from "../../records/bookingServices.ts";
import styles from "./pickers.module.css";
import { ServiceRow } from "./ServiceRow.tsx";
import { useServiceFacts } from "./useServiceFacts.ts";

export interface ServiceSearchListProps {
  onServiceSelected: (service: Service) => void;
  /** The current one without it. */
  branchId?: string | undefined;
}

/** In px, with the gap below it. */
const ROW_HEIGHT = 106;
/**
 * Taken off the height that a row is drawn with: 106 - 8 = 98 px, which leaves 8 px before the
 * next one.
 */
const GAP = 8;

/** The services that a branch offers. */
export function ServiceSearchList({ onServiceSelected, branchId }: ServiceSearchListProps) {
  const { t } = useTranslation();
  const currency = useBusinessCurrency();
  const writeFacts = useServiceFacts();
  // With a branchId the hook is told not to filter, as filterByBranchAvailability does it for that
  // branch.
  const { services, isLoading, optionStatus, refreshData } = useServices({
    filter: branchId ? "none" : "branch",
  });
  const [text, setText] = useState("");
  const query = useDebouncedValue(text);
  // Scrolling renders the list again, and without the memo each time would filter and sort anew.
  const found = useMemo(
    () => findServices(filterByBranchAvailability(services, branchId), query),
    [services, branchId, query],
  );
  // State instead of a ref, so that the arrival of the element causes a render in which the
  // virtualizer can find it.
  const [list, setList] = useState<HTMLDivElement | null>(null);
  const rows = useVirtualizer({
    count: found.length,
    getScrollElement: () => list,
    // Rows are not measured, so each has to be drawn in this height. The fourth one starts at 3 *
    // 106 = 318 px.
    estimateSize: () => ROW_HEIGHT,
    overscan: 5,
  });
  const hasFailed = optionStatus === "error";

  return (
    <PickList
      label={t("SearchServices")}
      placeholder={t("SearchField", { field: t("Service") })}
      text={text}
      onTextChange={setText}
      listRef={setList}
    >
      {isLoading && <TilesSkeleton tilesCount={6} />}
      {hasFailed && <LoadFailure retry={() => void refreshData()}>{t("PartNotLoaded")}</LoadFailure>}
      {!isLoading && !hasFailed && found.length === 0 && (
        <EmptyState>{t("NoFieldd", { field: t("Services") })}</EmptyState>
      )}
      <div className={styles.rows} style={{ height: rows.getTotalSize() }}>
        {rows.getVirtualItems().map(({ index, start }) => {
          const service = found[index];
          if (!service) return null;
          const { serviceId, name, duration, slotsPerBooking: places, description, colorCode } = service;
          return (
            <ServiceRow
              key={serviceId}
              name={name}
              facts={writeFacts({ duration, price: formatServicePrice(t, service, currency), places })}
              description={formatHtmlString(description)}
              colorCode={colorCode}
              place={{ height: ROW_HEIGHT - GAP, translate: `0 ${start}px` }}
              onPress={() => onServiceSelected(service)}
            />
          );
        })}
      </div>
    </PickList>
  );
}

/**
 * Query and texts are folded alike before they are compared. Name, description and reference are
 * joined, so a match in one of them is enough, and a query with nothing left after trimming
 * matches all. A service without a status stays in. The sort is in place, but on the array that
 * filter made, so the caller's list keeps its order.
 */
function findServices(services: readonly Service[], query: string): Service[] {
  const wanted = foldText(query).trim();
  const { compare } = new Intl.Collator();
  return services
    .filter(({ status }) => status !== "inactive")
    .filter(({ name, description, reference }) =>
      foldText([name, description, reference].join(" ")).includes(wanted),
    )
    .sort((one, other) => compare(one.name ?? "", other.name ?? ""));
}
