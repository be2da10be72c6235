import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { AUDIT_ACTION_KEYS } from "../../../../contracts/audit.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { CollectionPage } from "../../../design-system/collection/page/CollectionPage.tsx";
import { CollectionStoreProvider } from "../../../design-system/collection/page/CollectionStoreProvider.tsx";
import { useCollectionPage } from "../../../design-system/collection/page/useCollectionPage.ts";
import type { CollectionStoreProps } from "../../../design-system/collection/store/CollectionState.ts";
import { createCollectionStore } from "../../../design-system/collection/store/createCollectionStore.ts";
import type { FilteringOption } from "../../../design-system/filter/FilteringProperty.ts";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { ReadingFailure } from "../../../design-system/toasts/ReadingFailure.tsx";
import { Toast } from "../../../design-system/toasts/Toast.tsx";
import { PageHeader } from "../../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../../shell/header/PageLayout.tsx";
import { useMembers } from "../../../team/records/useMembers.ts";
import { nameAuditAction } from "../../records/audit/describeAuditEntry.ts";
import { AUDIT_FILTERS, useAuditLog } from "../../records/audit/useAuditLog.ts";
import { useAuditColumns } from "./useAuditColumns.tsx";

const createAuditStore = (initProps: CollectionStoreProps) =>
  createCollectionStore({ t_tableId: "tessaro-appointments-table", ...initProps }, { version: 1 });

interface AuditLogPageProps {
  /** The page has two addresses, each with its own right. */
  href: typeof ROUTES.TOOLS_AUDIT | typeof ROUTES.SETTINGS_BUSINESS_AUDIT;
}

/** Who did what, and when. */
export const AuditLogPage = ({ href }: AuditLogPageProps) => (
  <CollectionStoreProvider createStore={createAuditStore}>
    <AuditLog href={href} />
  </CollectionStoreProvider>
);

function AuditLog({ href }: AuditLogPageProps) {
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const { error, refetch } = useMembers();
  const teamFailure = error && new Error(t("ListNotLoaded", { field: t("members") }));
  const page = useCollectionPage({
    list: useAuditLog(href),
    columns: useAuditColumns(),
    getItemKey: ({ key }) => key,
    fieldLabelKey: "log",
  });
  const breadcrumbs = [
    { label: t("Settings"), href: ROUTES.SETTINGS },
    { label: t("Business"), href: ROUTES.SETTINGS_BUSINESS },
    { label: t("AuditLog"), href: ROUTES.SETTINGS_BUSINESS_AUDIT },
  ];
  return (
    <PageLayout
      href={href}
      toasts={page.toasts}
      headerSlot={
        <PageHeader
          variant="form"
          title={t("AuditLog")}
          description={t("AuditLogDesc")}
          breadcrumbs={{ items: breadcrumbs }}
          errorBanner={
            <Stack $size="S_100">
              <Toast toastId="news" variant="banner" color="brand" size="small" hideClose>
                {t("NewAuditFeature")}
              </Toast>
              <ReadingFailure failure={teamFailure} onRetry={refetch} />
            </Stack>
          }
          {...page.headerProps}
        />
      }
    >
      <CollectionPage
        page={page}
        iconName="history"
        names={{ one: t("entry"), many: t("entries") }}
        filteringProperties={AUDIT_FILTERS}
        filteringOptions={useFilterOptions()}
        enableRowSelection={!isSmallScreen}
        hasSettings={false}
        menuItems={page.exportItems}
      />
    </PageLayout>
  );
}

function useFilterOptions(): FilteringOption[] {
  const { t } = useTranslation("audit");
  const { memberOptions } = useMembers();
  return useMemo(
    () => [
      ...AUDIT_ACTION_KEYS.map((value) => ({
        propertyKey: "actionKey",
        value,
        label: nameAuditAction(t, value),
      })),
      ...memberOptions.map(({ value, label }) => ({ propertyKey: "userId", value, label })),
    ],
    [t, memberOptions],
  );
}
