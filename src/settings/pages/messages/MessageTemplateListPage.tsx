/*
 * Lists the manual message templates, with search, filters, export and deletion. Each template is
 * reduced to a row of plain texts for searching, and what the row leaves out, such as the type and
 * the original content, is looked up by templateId when a cell or an export needs it. The
 * collection store is provided around the list, because the list's hooks run inside that provider.
 */
import type { TFunction } from "i18next";
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import type { ManualTemplate } from "../../../../contracts/records/ManualTemplate.ts";
import { useManualTemplates } from "../../../appointments/records/useManualTemplates.ts";
import { fillAddress } from "../../../core/addresses/fillAddress.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useCanUserAccessThisPage } from "../../../core/permissions/useAccess.ts";
import { describeFailure } from "../../../core/services/describeFailure.ts";
import { readHtmlAsLine } from "../../../core/values/htmlTexts.ts";
import { LinkCell } from "../../../design-system/collection/cells/LinkCell.tsx";
import { ReadonlyTextCell } from "../../../design-system/collection/cells/TextCell.tsx";
import { CollectionPage } from "../../../design-system/collection/page/CollectionPage.tsx";
import { CollectionStoreProvider } from "../../../design-system/collection/page/CollectionStoreProvider.tsx";
import { useCollectionPage } from "../../../design-system/collection/page/useCollectionPage.ts";
import { createCollectionStore } from "../../../design-system/collection/store/createCollectionStore.ts";
import type { ColumnDefinition } from "../../../design-system/collection/table/ColumnDefinition.ts";
import type { FilteringProperty } from "../../../design-system/filter/FilteringProperty.ts";
import { PageHeader } from "../../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../../shell/header/PageLayout.tsx";
import { settingsPage } from "../../widgets/settingsPage.tsx";
import { useSettingsBreadcrumbs } from "../../widgets/useSettingsBreadcrumbs.ts";

/**
 * Serves the page, the check of rights and the breadcrumbs alike, so the three speak of the same
 * address.
 */
const HREF = ROUTES.SETTINGS_COMMUNICATIONS_MESSAGE_TEMPLATE;

/** The templates are those of the shell's branch, whichever the address names. */
export const MessageTemplateListPage = settingsPage(HREF, () => (
  <CollectionStoreProvider
    createStore={() =>
      createCollectionStore({ t_tableId: "tessaro-settings-manual-template" }, { version: 1 })
    }
  >
    <MessageTemplateList />
  </CollectionStoreProvider>
));

/** Holds what is searched and filtered, and no more: "strong" must not find a template's markup. */
interface TemplateRow {
  /**
   * Ties a row to its template: cells, links, exports and deletion go by it.
   */
  templateId: string;
  name: string;
  /**
   * One line of plain text, made by toRow.
   */
  content: string;
}

/**
 * Shared by the three properties below: a text is either contained or not, and "contains" is the
 * default.
 */
const TEXT_FILTER = { operators: [":", "!:"], defaultOperator: ":", defaultValue: "" };

/**
 * The keys are fields of TemplateRow, not column ids: the name column has the id "templateName"
 * but is filtered as "name". Renaming a row field means changing it here too.
 */
const MESSAGE_TEMPLATE_FILTER_PROPERTIES: FilteringProperty[] = [
  { ...TEXT_FILTER, key: "templateId", propertyLabel: "Reference" },
  { ...TEXT_FILTER, key: "name", propertyLabel: "Name" },
  { ...TEXT_FILTER, key: "content", propertyLabel: "Content" },
];

/**
 * Takes the lookups and the deletion out of the hook's answer and passes the rest on as the state
 * of the reading.
 */
function MessageTemplateList() {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const { canEdit } = useCanUserAccessThisPage({ href: HREF });
  const { manualTemplates, getTemplateById, deleteManualTemplate, ...reading } = useManualTemplates();
  // Kept until the templates themselves change, so the table does not get a new list on every
  // drawing. Before they arrive the list is empty.
  const data = useMemo(() => (manualTemplates ?? []).map(toRow), [manualTemplates]);
  // The templates are filtered here in the browser, over the rows above. The columns are rebuilt
  // when the language function or the lookup changes, as their headers and cells hold on to both.
  const page = useCollectionPage({
    list: { ...reading, data, isLoading: reading.optionStatus === "loading" },
    enableLocalFiltering: true,
    columns: useMemo(() => buildMessageTemplateColumns(t, getTemplateById), [t, getTemplateById]),
    // A selection is kept by this key, so it must differ between rows.
    getItemKey: ({ templateId }) => templateId,
    fieldLabelKey: "MessageTemplate",
    searchLabel: t("SearchTemplates"),
    describeFailure,
  });
  const title = t("MessageTemplate");
  const items = useSettingsBreadcrumbs(HREF, title);

  // Export entries stay visible but disabled until a row is selected. Deletion hands over the ids
  // of the chosen rows in one call.
  return (
    <PageLayout
      href={HREF}
      toasts={page.toasts}
      headerSlot={<PageHeader variant="form" title={title} breadcrumbs={{ items }} {...page.headerProps} />}
    >
      <CollectionPage
        page={page}
        iconName="template"
        names={{ one: title.toLowerCase(), many: t("templates") }}
        filteringProperties={MESSAGE_TEMPLATE_FILTER_PROPERTIES}
        hasSettings={false}
        create={{
          label: t("CreateFieldd", { field: title }),
          // The result of navigate may be a promise; void says that nobody waits for it.
          onPress: () => void navigate(ROUTES.SETTINGS_COMMUNICATIONS_MESSAGE_TEMPLATE_CREATE),
          isInviting: canEdit,
        }}
        menuItems={page.exportItems.map((item) => ({ ...item, disabled: page.isNoItemSelected }))}
        deletion={{ deleteItems: (rows) => deleteManualTemplate(rows.map(({ templateId }) => templateId)) }}
      />
    </PageLayout>
  );
}

/**
 * A template without a name gets an empty one, so searching and exporting the name need no check.
 * The content loses its markup here, before it reaches the search.
 */
const toRow = ({ templateId, templateName = "", content }: ManualTemplate): TemplateRow => ({
  templateId,
  name: templateName,
  content: readHtmlAsLine(content),
});

/**
 * The lookup is handed in because rows carry neither the type nor the original content.
 */
function buildMessageTemplateColumns(
  t: TFunction,
  getTemplateById: (id: string) => ManualTemplate | null,
): ColumnDefinition<TemplateRow>[] {
  // Used for both the cell and the export, so the two agree; a template that is no longer found
  // gives an empty type.
  const typeOf = ({ templateId }: TemplateRow) => getTemplateById(templateId)?.templateType ?? "";
  return [
    {
      id: "templateId",
      header: t("Reference"),
      // The reference doubles as the link to the template's own page, with the id filled into the
      // address.
      cell: ({ item: { templateId } }) => (
        <LinkCell
          label={templateId || "-"}
          href={fillAddress(ROUTES.SETTINGS_COMMUNICATIONS_MESSAGE_TEMPLATE_DETAILS, { templateId })}
        />
      ),
      meta: { headerIconName: "id", exportCell: ({ templateId }) => templateId || "-" },
    },
    {
      id: "templateType",
      header: t("TemplateType"),
      accessorFn: typeOf,
      cell: ReadonlyTextCell,
      meta: { headerIconName: "template", exportCell: typeOf },
    },
    {
      id: "templateName",
      header: t("Name"),
      accessorKey: "name",
      size: 220,
      cell: ReadonlyTextCell,
      meta: { headerIconName: "text", exportCell: ({ name }) => name },
    },
    {
      id: "content",
      header: t("Content"),
      size: 480,
      // Shows the plain line from the row, the same text that the search goes through.
      cell: ({ item }) => item.content,
      meta: {
        headerIconName: "document",
        // Unlike the cell, the export takes the content from the template itself, with its markup.
        exportCell: ({ templateId }) => getTemplateById(templateId)?.content ?? "",
      },
    },
  ];
}
