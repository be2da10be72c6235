/*
 * Lays out the shell that an editor fills: a title that may be a link, a tab list, the view of the
 * chosen tab, a summary and footer buttons. It keeps no state of its own: the parent owns the
 * selected tab, gets each choice through onTabSelected and passes the matching view as children.
 * Screen size decides which of two tab components is drawn, both fed from the same ids and the
 * same callback.
 */
import type { FocusEvent, ReactNode } from "react";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { Link } from "../../../design-system/links/Link.tsx";
import { FooterButtonsGroup } from "../../../design-system/overlays/FooterButtonsGroup.tsx";
import { SideTabs } from "../../../design-system/tabs/SideTabs.tsx";
import { Tabs } from "../../../design-system/tabs/Tabs.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import type { EditorTab } from "../../records/lineEditing.ts";
import { CheckoutDialog } from "../CheckoutDialog.tsx";
import styles from "./editors.module.css";

export interface EditorDialogProps {
  title: string;
  /** The page of the record, which opens in a new tab so that the cart stays. */
  href: string | undefined;
  /**
   * Each id doubles as the translation key of its label, so a new tab needs a text under the same
   * key.
   */
  tabs: readonly EditorTab[];
  tab: EditorTab;
  onTabSelected: (tab: EditorTab) => void;
  /**
   * May be left out; its container is still rendered, but empty.
   */
  summary?: ReactNode;
  buttons: ReactNode;
  children: ReactNode;
}

/** Tabs at the side of their view, or above it on a phone. */
export function EditorDialog(props: EditorDialogProps) {
  const { title, href, tabs, tab, onTabSelected } = props;
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  // Built once because it is used in two places: inside the link when there is an href, and bare
  // when href is undefined or empty.
  const heading = (
    <Text $preset="h4" $clampTextRow={1} role="heading" aria-level={2}>
      {title}
    </Text>
  );
  return (
    <CheckoutDialog
      isWide
      header={
        href ? (
          <Link variant="with-arrow" external href={href}>
            {heading}
          </Link>
        ) : (
          heading
        )
      }
      footer={<FooterButtonsGroup className={styles.buttons}>{props.buttons}</FooterButtonsGroup>}
    >
      <div className={styles.editor}>
        <div className={styles.tabs}>
          {isSmallScreen ? (
            <Tabs
              variant="button"
              color="neutral"
              size="small"
              items={tabs.map((id) => ({ id, i18nLabel: id }))}
              selectedItem={tab}
              onItemSelected={onTabSelected}
            />
          ) : (
            <SideTabs
              items={tabs.map((id) => ({ id, i18nLabel: id }))}
              activeTab={tab}
              onTabClicked={onTabSelected}
            />
          )}
        </div>
        <div className={styles.view} onFocusCapture={selectFigure}>
          {props.children}
        </div>
        <div className={styles.summary}>{props.summary}</div>
      </div>
    </CheckoutDialog>
  );
}

/** What is typed replaces the figure: a 2 typed beside the quantity 1 would make 21. */
function selectFigure({ target }: FocusEvent): void {
  // The handler sits on the wrapper of the view and catches focus on its way down to whatever the
  // children render. The checks on element and type keep it away from buttons, checkboxes and
  // radios, which have no text to select.
  if (target instanceof HTMLInputElement && target.type === "text") target.select();
}
