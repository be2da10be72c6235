/*
 * Shows a widget's reading in one of four forms. While data is undefined there is a skeleton or,
 * after a failure, an alert alone with a way to try again. Once data is there the children draw
 * it, and a later failure only adds the alert above them. Two more components stand in for a whole
 * widget, one as a skeleton and one for code that did not arrive.
 */
import clsx from "clsx";
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { LinkButton } from "../../design-system/buttons/LinkButton.tsx";
import { PartNotLoaded, type PartNotLoadedProps } from "../../design-system/loader/PartNotLoaded.tsx";
import { Skeleton } from "../../design-system/loader/Skeleton.tsx";
import { Text } from "../../design-system/typography/Text.tsx";
import type { Reading } from "../records/Reading.ts";
import styles from "./widgets.module.css";

export interface AnsweredProps<Data> {
  reading: Reading<Data>;
  children: (data: Data) => ReactNode;
}

/** The body of a widget: a skeleton until its list has come, and a word when it cannot be read. */
export function Answered<Data>({ reading, children }: AnsweredProps<Data>) {
  return (
    <>
      <ReadingTrouble reading={reading} isAlone={reading.data === undefined} />
      {isAwaited(reading) && <Skeleton style={FILLING} />}
      {reading.data !== undefined && children(reading.data)}
    </>
  );
}

/**
 * Only undefined is awaited; an empty list or null is an answer.
 */
export const isAwaited = ({ data, hasFailed }: Reading<unknown>) => data === undefined && !hasFailed;

export interface ReadingTroubleProps {
  reading: Reading<unknown>;
  /** It has the widget's body to itself. */
  isAlone?: boolean;
}

/**
 * Draws nothing unless the reading has failed. With data at hand the wording says that it was not
 * refreshed, since older figures are still on show.
 */
export function ReadingTrouble({ reading, isAlone }: ReadingTroubleProps) {
  const { data, hasFailed, retry } = reading;
  const { t } = useTranslation();
  if (!hasFailed) return null;
  return (
    <div role="alert" className={clsx(styles.trouble, isAlone && styles.alone)}>
      <Text $preset="pSmall" $colorTheme="danger">
        {t(data === undefined ? "WidgetNotLoaded" : "WidgetNotRefreshed")}
      </Text>
      <LinkButton $size="small" $removePaddings onPress={retry}>
        {t("TryAgain")}
      </LinkButton>
    </div>
  );
}

/** Keeps the place of a whole widget. */
export const WidgetSkeleton = () => (
  <div className={styles.padded}>
    <Skeleton style={FILLING} />
  </div>
);

/** Its code did not arrive. */
export const WidgetNotLoaded = ({ retry }: PartNotLoadedProps) => (
  <div className={styles.padded}>
    <PartNotLoaded retry={retry} />
  </div>
);

/**
 * Read only when a component renders, so it may stand below them.
 */
const FILLING = { flex: 1, height: "100%" };
