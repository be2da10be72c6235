/*
 * Lists the services through the shared list page, with columns for online visibility, slots,
 * duration and discounts beside the common ones. Several columns treat a value in three ways:
 * `read` gives what is sorted by, `cell` what is seen, and `exportCell` what goes into the file.
 * Where they differ, a change to one of them does not reach the others.
 */
import { CATALOGUE_TYPE } from "../../../../contracts/catalogue.ts";
import type { Service } from "../../../../contracts/records/Service.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { buildDataMigrationUploadLink } from "../../../core/addresses/recordLinks.ts";
import { roundTo2 } from "../../../core/values/numbers.ts";
import { ReadonlyToggleCell } from "../../../design-system/collection/cells/ToggleCell.tsx";
import { SERVICE_LIST } from "../../records/useServices.ts";
import type { CatalogueList } from "./CatalogueList.ts";
import { CatalogueListPage } from "./CatalogueListPage.tsx";
import {
  colorColumn,
  descriptionColumn,
  hasPrice,
  itemPriceColumn,
  measureDuration,
  nameColumn,
  nameStrategy,
  referenceColumn,
  statusColumn,
  strategyColumn,
  tagsColumn,
  toColumns,
  writeDuration,
  writeItemPrice,
  writePrice,
} from "./catalogueColumns.tsx";
import { ItemCard } from "./ItemCard.tsx";

export const CataloguesServicesPage = () => <CatalogueListPage kind={SERVICES} />;

/**
 * A bare number without a currency: 12.5 becomes "12.50" and 0 becomes "0.00". Null and undefined
 * give "-".
 */
const withDecimals = (value: number | null | undefined) =>
  typeof value === "number" ? roundTo2(value).toFixed(2) : "-";

const SERVICES: CatalogueList<Service> = {
  held: SERVICE_LIST,
  type: CATALOGUE_TYPE.SERVICE,
  href: ROUTES.CATALOGUES_SERVICES,
  createHref: ROUTES.CATALOGUES_SERVICES_CREATE,
  bulkUploadHref: buildDataMigrationUploadLink("generic", "services"),
  tableId: "tessaro-catalogues-services",
  iconName: "service",
  i18nTitle: "Services",
  i18nOne: "Service",
  i18nMany: "services",
  i18nSearch: "SearchServices...",
  nameCreation: (t) => t("CreateNewService"),
  // Overriding `exportCell` on the reference keeps the id out of the file: a service without a
  // reference exports "-", though its cell still shows the id.
  buildColumns: (tools) =>
    toColumns<Service>(tools, [
      { ...referenceColumn(tools), exportCell: (service) => service.reference || "-" },
      nameColumn(tools, "service"),
      descriptionColumn(),
      statusColumn(),
      {
        id: "visibleOnline",
        i18nHeader: "VisibleOnline",
        iconName: "visible",
        // Without an `exportCell` the file gets "true" or "false", and "-" where the value is
        // missing.
        read: (service) => service.visibleOnline,
        cell: ReadonlyToggleCell,
      },
      { ...tagsColumn((service: Service) => service.tagsFull), id: "tagsFull" },
      {
        id: "slots",
        i18nHeader: "NoOfSlots",
        iconName: "slot",
        read: (service) => service.slotsPerBooking,
        // Missing slots show as 0 here but export as "-", since the file goes by `read`.
        cell: ({ item }) => item.slotsPerBooking ?? 0,
      },
      strategyColumn(tools),
      itemPriceColumn(tools),
      {
        id: "duration",
        i18nHeader: "Duration",
        iconName: "duration",
        // One duration in three forms: seconds to sort by, a text to read, and the stored string
        // for the file.
        read: (service) => measureDuration(service.duration),
        cell: ({ item }) => writeDuration(tools, item.duration),
        exportCell: (service) => service.duration || "-",
      },
      colorColumn(),
      {
        id: "discountValue",
        i18nHeader: "DiscountValue",
        iconName: "discount",
        read: (service) => service.discountValue,
        cell: ({ item }) => withDecimals(item.discountValue),
        // The file writes this as money in the business's currency, with a missing value as an
        // amount of 0, while the cell shows a bare number or "-".
        exportCell: (service) => writePrice(tools, { amount: service.discountValue }),
      },
      {
        id: "discount",
        i18nHeader: "Discount",
        iconName: "discount",
        read: (service) => service.discount,
        cell: ({ item }) => withDecimals(item.discount),
        // Needed although it repeats the cell: without it the file would get the raw number, 5 in
        // place of "5.00".
        exportCell: (service) => withDecimals(service.discount),
      },
      {
        id: "discountReason",
        i18nHeader: "DiscountReason",
        iconName: "remarks",
        read: (service) => service.discountReason,
      },
    ]),
  // The first entry of a fact has to be the id of a column, hence "slots" and not the field's
  // name: hiding that column hides the fact. The check on the strategy keeps the "-" of
  // `nameStrategy` off the card.
  renderCard: (service, options, tools) => (
    <ItemCard
      item={service}
      options={options}
      facts={[
        ["price", "balance", hasPrice(service) && writeItemPrice(tools, service)],
        ["duration", "duration", service.duration && writeDuration(tools, service.duration)],
        ["priceStrategy", "strategy", service.priceStrategy && nameStrategy(tools, service.priceStrategy)],
        ["slots", "slot", service.slotsPerBooking],
      ]}
    />
  ),
};
