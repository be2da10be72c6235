/*
 * Builds the routes of this area, each with its address, a module name and a loader that imports
 * the page's code only when it is called. The audit page serves two addresses and is told through
 * href which of them it stands at.
 */
import { ROUTES } from "../core/addresses/ROUTES.ts";
import type { AreaRoute, BuildRoutes } from "../shell/pages/AreaRoute.ts";

/**
 * auditRoute is a const declared further down, so it can be called only once the module has been
 * evaluated; a plain array here would throw.
 */
export const buildRoutes: BuildRoutes = () => [
  auditRoute(ROUTES.TOOLS_AUDIT, "Tools Audit"),
  auditRoute(ROUTES.SETTINGS_BUSINESS_AUDIT, "Business Audit"),
  {
    path: ROUTES.TOOLS_MEDIA,
    moduleName: "Tools Media",
    load: async () => (await import("./pages/media/MediaLibraryPage.tsx")).MediaLibraryPage,
  },
  {
    path: ROUTES.TOOLS_DATA_MIGRATION,
    moduleName: "Tools Data Migration",
    load: async () => (await import("./pages/imports/ImportSourcesPage.tsx")).ImportSourcesPage,
  },
  {
    path: ROUTES.TOOLS_DATA_MIGRATION_COMPETITOR,
    moduleName: "Data Migration Competitor",
    load: async () => (await import("./pages/imports/ImportDataTypesPage.tsx")).ImportDataTypesPage,
  },
  {
    path: ROUTES.TOOLS_DATA_MIGRATION_UPLOAD,
    moduleName: "Data Migration Upload",
    load: async () => (await import("./pages/imports/ImportUploadPage.tsx")).ImportUploadPage,
  },
  {
    path: ROUTES.DEBUG_FUNNEL,
    moduleName: "Debug Funnel",
    load: async () => (await import("./pages/funnel/DebugFunnelPage.tsx")).DebugFunnelPage,
  },
];

const auditRoute = (
  path: typeof ROUTES.TOOLS_AUDIT | typeof ROUTES.SETTINGS_BUSINESS_AUDIT,
  moduleName: string,
): AreaRoute => ({
  path,
  moduleName,
  async load() {
    const { AuditLogPage } = await import("./pages/audit/AuditLogPage.tsx");
    // Gives a component, not an element. Each call of load makes a new component type.
    return () => <AuditLogPage href={path} />;
  },
});
