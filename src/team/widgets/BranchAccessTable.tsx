/*
 * Draws an editable table over the "branches" rows of the surrounding form, with a branch, an
 * access level and a serving switch in each row. The branches of the app context become the
 * choices of the first column, and the cells get the form array's name through the column's meta.
 * The component holds no rows itself, so it needs a form around it.
 */
import type { TFunction } from "i18next";
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import type { MemberBranch } from "../../../contracts/records/Member.ts";
import { useAppContext } from "../../core/session/AppContext.ts";
import { createRandomId } from "../../core/values/createRandomId.ts";
import { FormSelectCell } from "../../design-system/collection/cells/FormSelectCell.tsx";
import { FormToggleCell } from "../../design-system/collection/cells/FormToggleCell.tsx";
import { FieldArrayTable } from "../../design-system/collection/simple/FieldArrayTable.tsx";
import type { ColumnDefinition } from "../../design-system/collection/table/ColumnDefinition.ts";
import type { SelectItem } from "../../design-system/selects/SelectItem.ts";
import { MEMBER_ACCESS_LEVEL_OPTIONS } from "../records/memberAccess.ts";

export interface BranchAccessTableProps {
  /**
   * Locks the cells and also hides the button for adding rows and the column for removing them.
   */
  isReadOnly?: boolean;
  /** What an added row holds beside its id. */
  addedRow?: Partial<MemberBranch>;
}

/** The rows "branches" of the form around: where a member works, and as what. */
export function BranchAccessTable({ isReadOnly = false, addedRow }: BranchAccessTableProps) {
  const { t } = useTranslation();
  const { branches } = useAppContext();
  // Keeps the same columns between renders until the branches, the language function or the
  // read-only state change.
  const columns = useMemo(() => {
    // Until the branches are there, the select simply has no choices.
    const options = (branches ?? []).map(({ name, branchId }) => ({ label: name, value: branchId }));
    return buildBranchAccessColumns(options, t, !isReadOnly);
  }, [branches, t, isReadOnly]);
  // The default row is a function, so each added row gets its own random id. addedRow is spread
  // after it, so an id given there would win.
  return (
    <FieldArrayTable
      fullWidth
      fieldArrayName="branches"
      columns={columns}
      displayAddRowButton={!isReadOnly}
      displayRemoveRowColumn={!isReadOnly}
      defaultRow={() => ({ id: createRandomId(), ...addedRow })}
    />
  );
}

function buildBranchAccessColumns(
  branchOptions: readonly SelectItem[],
  t: TFunction,
  isEditable: boolean,
): ColumnDefinition[] {
  // The name here must be the same as the fieldArrayName of the table above, or cells and rows
  // would belong to different arrays. Each column adds its icon to a copy of this object.
  const meta = { isEditable, fieldArrayName: "branches" };
  return [
    {
      id: "branchId",
      accessorKey: "branchId",
      header: t("Branch"),
      minSize: 200,
      cell: (context) => <FormSelectCell {...context} options={branchOptions} />,
      meta: { ...meta, headerIconName: "branch" },
    },
    {
      id: "accessLevel",
      accessorKey: "accessLevel",
      header: t("BranchAccessLevel"),
      minSize: 250,
      // The access levels are a fixed list, unlike the branches, which depend on the business.
      cell: (context) => <FormSelectCell {...context} options={MEMBER_ACCESS_LEVEL_OPTIONS} />,
      meta: { ...meta, headerIconName: "key" },
    },
    {
      id: "serviceTeam",
      accessorKey: "serviceTeam",
      header: t("IsServingMember"),
      minSize: 250,
      cell: FormToggleCell,
      meta: { ...meta, headerIconName: "member" },
    },
  ];
}
