// The page that creates, copies and edits one record of the catalogue, of whatever kind.
import type { FieldValues } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useNavigate, useParams, useSearchParams } from "react-router";
import type { CATALOGUE_TYPE } from "../../../../contracts/catalogue.ts";
import type { Branch } from "../../../../contracts/records/Branch.ts";
import {
  buildCatalogueDetailsLink,
  buildCatalogueListLink,
  buildDuplicateLink,
} from "../../../core/addresses/catalogueLinks.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { type HeldList, NEW_ID } from "../../../core/cache/HeldList.ts";
import { useHeldRecord } from "../../../core/cache/useHeldRecord.ts";
import { useAppContext } from "../../../core/session/AppContext.ts";
import type { FormEdit } from "../../../design-system/forms/useRecordForm.ts";
import { RecordPage, type RecordPageProps } from "../../../shell/record/RecordPage.tsx";
import { useFormRights } from "../../../shell/record/useFormRights.ts";

interface Named {
  name?: string;
  reference?: string;
}

export interface CatalogueEditor<Item extends Named & FieldValues> {
  list: HeldList<Item>;
  type: CATALOGUE_TYPE;
  createRoute: ROUTES;
  detailsRoute: ROUTES;
  /** Text keys: of one record, of the list's breadcrumb, and of the title over a new one. */
  i18nName: string;
  i18nList: string;
  i18nCreate: string;
  /** A new record, without its business. */
  defaults: Item;
  /** Without one the kind offers no "Duplicate". */
  copy?: (source: Item) => Item;
  /** Works out what a record carries twice, just before it is sent. */
  complete?: (item: Item) => Item;
  /** For a kind that reads one record by itself; otherwise it comes from the list. */
  useRecord?: (id: string | undefined) => Pick<RecordPageProps<Item>, "record" | "error" | "refetch">;
  /** What the form shows of a stored record. This is no change of the person's. */
  toForm?: (stored: Item, branches: readonly Branch[]) => Item;
  /** Where the edited fields are not simply laid over the record as it is now, in the form's shape. */
  applyEdit?: (fresh: Item, edit: FormEdit<Item>) => Item;
  /** The title does not follow what is typed. */
  showsSavedName?: boolean;
  /** The schema, and whatever else the form is to know. */
  form: Pick<RecordPageProps<Item>, "schema"> & Partial<RecordPageProps<Item>>;
}

export interface CatalogueRecordPageProps<Item extends Named & FieldValues>
  extends Pick<RecordPageProps<Item>, "children"> {
  editor: CatalogueEditor<Item>;
}

/** An address without an id creates a record; with `duplicate` it begins as a copy. */
export function CatalogueRecordPage<Item extends Named & FieldValues>({
  editor,
  children,
}: CatalogueRecordPageProps<Item>) {
  const { list, type, createRoute, detailsRoute, copy, complete = (item) => item, form } = editor;
  const { t } = useTranslation();
  const navigate = useNavigate();
  const { id } = useParams();
  const [search] = useSearchParams();
  const { business, branches } = useAppContext();
  const businessId = business?.businessId;
  const { canEdit } = useFormRights({ href: detailsRoute });
  const sourceId = (!id && copy && search.get("duplicate")) || undefined;
  const { save, edit, ...listed } = useHeldRecord(list, editor.useRecord ? undefined : (id ?? sourceId));
  const { record: stored, error, refetch } = (editor.useRecord ?? (() => listed))(id ?? sourceId);
  const toForm = (item: Item) => editor.toForm?.(item, branches ?? []) ?? item;
  const lay = (fresh: Item, { changes }: FormEdit<Item>) => ({ ...fresh, ...changes(fresh) });
  const { applyEdit = (fresh, edited) => lay(toForm(fresh), edited) } = editor;
  const listHref = buildCatalogueListLink(type);

  function findRecord(): Item | null | undefined {
    if (id) return stored && toForm(stored);
    if (sourceId) return stored && copy && toForm({ ...copy(stored), [list.idField]: NEW_ID });
    return businessId ? { ...editor.defaults, businessId } : undefined;
  }

  /** After a refusal "Cancel" shows what the save has met. */
  function applyChanges(fresh: Item, edited: FormEdit<Item>): Item {
    try {
      return complete(applyEdit(fresh, edited));
    } catch (failure) {
      void refetch?.();
      throw failure;
    }
  }

  const duplicate = {
    id: "duplicate",
    i18nLabel: "Duplicate",
    iconName: "copy",
    disabled: !canEdit,
    onClick: () => void navigate(buildDuplicateLink(createRoute, id ?? "")),
  } as const;

  return (
    <RecordPage<Item>
      href={detailsRoute}
      formName={t(editor.i18nName)}
      heading={({ name, reference }) => ({
        title: id ? (editor.showsSavedName ? stored?.name : name) || "-" : t(editor.i18nCreate),
        breadcrumbs: [
          { label: t("Catalogues"), href: ROUTES.CATALOGUES },
          { label: t(editor.i18nList), href: listHref },
          id ? { label: reference || id, href: "#" } : { label: t("Create"), href: createRoute },
        ],
      })}
      id={sourceId}
      record={findRecord()}
      error={error}
      refetch={refetch}
      startsUnsaved={sourceId !== undefined}
      save={async (edited) =>
        toForm(await (id ? edit(id, (fresh) => applyChanges(fresh, edited)) : save(complete(edited.values))))
      }
      listHref={listHref}
      buildSavedLink={(saved) => buildCatalogueDetailsLink({ type, id: saved[list.idField] })}
      createAnotherHref={id ? undefined : createRoute}
      menuItems={id && copy ? [duplicate] : []}
      {...form}
    >
      {children}
    </RecordPage>
  );
}
