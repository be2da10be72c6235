// The page that creates or edits one record: reading, failing, not found, the form, saving and the toast.
// A page is a schema, its fields and a description; RecordPage.gallery.tsx is a whole one.

import { useState } from "react";
import type { FieldValues } from "react-hook-form";
import { useLocation, useNavigate } from "react-router";
import { ScrollableContainer } from "../../design-system/display/pageBodies/ScrollableContainer.tsx";
import { type RecordFormDescription, useRecordForm } from "../../design-system/forms/useRecordForm.ts";
import { LoadingBlocks } from "../../design-system/loader/LoadingBlocks.tsx";
import { ReadingFailure } from "../../design-system/toasts/ReadingFailure.tsx";
import { PageHeader } from "../header/PageHeader.tsx";
import { PageLayout } from "../header/PageLayout.tsx";
import { FormPage, type FormPageLooks } from "./FormPage.tsx";
import { RecordNotFound } from "./RecordNotFound.tsx";
import { useFormRights } from "./useFormRights.ts";
import { useSaveEnd } from "./useSaveEnd.ts";

export interface RecordPageProps<Values extends FieldValues>
  extends FormPageLooks<Values>,
    Omit<RecordFormDescription<Values>, "record" | "isDisabled"> {
  /** The form's values: undefined until they have been read, null if there is no such record. */
  record: Values | null | undefined;
  /** Why the reading failed, and how it is tried again. */
  error?: Error | null;
  refetch?: () => unknown;
  /** The page begins anew for each path, and for each of these: the source of a copy, or a branch. */
  id?: string | null | undefined;
  /** What the record is called: "Discount saved". */
  formName: string;
  /** Where a record that is not found leads to. */
  listHref?: string;
  /** The address that takes this one's place after a save. */
  buildSavedLink?: (saved: Values) => string;
  /** The toast leads on to the next new record. */
  createAnotherHref?: string | undefined;
  /** The save tells of its success by itself. */
  hasOwnToast?: boolean;
  /** Those who may not save can type all the same. */
  keepsFieldsOpen?: boolean;
}

export function RecordPage<Values extends FieldValues>(props: RecordPageProps<Values>) {
  const { pathname, key } = useLocation();
  const { record, id } = props;
  // "Add another" can come back to this path before the saved record's page was drawn. The form would still hold it.
  const [visit, setVisit] = useState<{ count: number; leftAt?: string }>({ count: 0 });
  if (visit.leftAt !== undefined && visit.leftAt !== key) setVisit({ count: visit.count + 1 });
  return record ? (
    <OpenRecord
      key={`${pathname} ${id} ${visit.count}`}
      {...props}
      record={record}
      onLeave={() => setVisit({ ...visit, leftAt: key })}
    />
  ) : (
    <NoRecord {...props} />
  );
}

function OpenRecord<Values extends FieldValues>(
  props: RecordPageProps<Values> & { record: Values; onLeave(): void },
) {
  const { buildSavedLink, keepsFieldsOpen } = props;
  const navigate = useNavigate();
  const { pathname } = useLocation();
  const { canEdit } = useFormRights(props);
  const end = useSaveEnd<Values>({
    ...props,
    goOn(saved, outcome) {
      props.onSaved?.(saved, outcome);
      const link = buildSavedLink?.(saved);
      if (!link || link === pathname) return;
      props.onLeave();
      void navigate(link, { replace: true });
    },
  });
  const form = useRecordForm<Values>({
    ...props,
    ...end,
    onFailed: props.onFailed ?? end.onFailed,
    isDisabled: !canEdit && !keepsFieldsOpen,
  });
  const leadsOn = buildSavedLink !== undefined && buildSavedLink(props.record) !== pathname;
  return <FormPage {...props} form={form} leadsOn={leadsOn} />;
}

function NoRecord<Values extends FieldValues>(props: RecordPageProps<Values>) {
  const { href, heading, formName, record, error = null, refetch, listHref } = props;
  const { title, breadcrumbs } = heading({});
  return (
    <PageLayout
      href={href}
      headerSlot={
        <PageHeader
          {...props.header}
          variant="form"
          title={title === "-" ? formName : title}
          breadcrumbs={{ items: breadcrumbs }}
        />
      }
    >
      {record === null && !error ? (
        <RecordNotFound name={formName} listHref={listHref} />
      ) : (
        <ScrollableContainer>
          {error ? <ReadingFailure failure={error} onRetry={() => refetch?.()} /> : <LoadingBlocks />}
        </ScrollableContainer>
      )}
    </PageLayout>
  );
}
