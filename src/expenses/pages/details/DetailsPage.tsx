/*
 * Frames a read-only record page and chooses between not found, failure, loading and content. The
 * calling page supplies the reading state and a function that renders the record.
 */
import type { ReactNode } from "react";
import type { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { ScrollableContainerWithGap } from "../../../design-system/display/pageBodies/ScrollableContainerWithGap.tsx";
import { LoadingBlocks } from "../../../design-system/loader/LoadingBlocks.tsx";
import { ReadingFailure } from "../../../design-system/toasts/ReadingFailure.tsx";
import { PageHeader } from "../../../shell/header/PageHeader.tsx";
import type { PageHeaderProps } from "../../../shell/header/PageHeaderProps.ts";
import { PageLayout } from "../../../shell/header/PageLayout.tsx";
import { RecordNotFound, type RecordNotFoundProps } from "../../../shell/record/RecordNotFound.tsx";

export interface DetailsPageProps<Item> extends RecordNotFoundProps {
  href: ROUTES;
  header: PageHeaderProps;
  /** Undefined until it has been read, null if there is none. */
  record: Item | null | undefined;
  /**
   * Outranks a null record: a failed reading shows the failure with a retry, not "not found". A
   * record that is already there stays visible below the failure. The loading blocks appear when
   * there is neither a record nor an error.
   */
  error: Error | null;
  refetch(): unknown;
  /**
   * Called with an existing record, so pages need no checks for null or undefined in it.
   */
  children(record: Item): ReactNode;
}

/** The frame of an expense or a template that is only looked at. */
export function DetailsPage<Item>(props: DetailsPageProps<Item>) {
  const { href, header, record, error, refetch, name, listHref, children } = props;
  return (
    <PageLayout href={href} headerSlot={<PageHeader variant="form" {...header} />}>
      {record === null && !error ? (
        <RecordNotFound name={name} listHref={listHref} />
      ) : (
        <ScrollableContainerWithGap>
          <ReadingFailure failure={error} onRetry={refetch} />
          {record ? children(record) : !error && <LoadingBlocks />}
        </ScrollableContainerWithGap>
      )}
    </PageLayout>
  );
}
