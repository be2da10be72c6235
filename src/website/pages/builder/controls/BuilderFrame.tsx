/*
 * Puts a page header with title, breadcrumbs and actions into the page layout, and the builder
 * below it. It holds no state and knows nothing of the form: what depends on that arrives through
 * the props.
 */
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { ROUTES } from "../../../../core/addresses/ROUTES.ts";
import type { ActionDockProps } from "../../../../design-system/docks/ActionDock.tsx";
import { PageHeader } from "../../../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../../../shell/header/PageLayout.tsx";

export interface BuilderFrameProps {
  /** In the header. */
  actions?: ReactNode;
  errorBanner?: ReactNode;
  unsavedChanges?: ActionDockProps;
  children: ReactNode;
}

export function BuilderFrame({ actions, errorBanner, unsavedChanges, children }: BuilderFrameProps) {
  const { t } = useTranslation();
  // From the outermost page to this one. The list is built while rendering, because `t` comes from
  // a hook and the labels have to follow the language.
  const items = [
    { label: t("Settings"), href: ROUTES.SETTINGS },
    { label: t("Miniprogram"), href: ROUTES.SETTINGS_MINIPROGRAM },
    { label: t("Customisation"), href: ROUTES.SETTINGS_MINIPROGRAM_CUSTOMISATION },
  ];
  return (
    <PageLayout
      href={ROUTES.SETTINGS_MINIPROGRAM_CUSTOMISATION}
      headerSlot={
        <PageHeader
          variant="form"
          title={t("Customisation")}
          breadcrumbs={{ items }}
          actionsSlot={actions}
          errorBanner={errorBanner}
        />
      }
      unsavedChanges={unsavedChanges}
    >
      {children}
    </PageLayout>
  );
}
