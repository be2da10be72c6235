/*
 * Draws the panel in which a line's commission is divided among members. It keeps no state: split,
 * ratios and amounts come in as props, and every change goes out through a callback, to be seen
 * once the caller passes new props. findSplitType first turns the stored split into one of
 * "equal", "ratio" and "exact", and both the panel and its rows work with that result instead of
 * the raw prop. An effect asks the caller for another split when the current one does not suit the
 * pattern's version. Each MemberRow then shows a checkbox, a percentage or an amount, depending on
 * the split.
 */
import clsx from "clsx";
import { useEffect } from "react";
import { useTranslation } from "react-i18next";
import type { CommissionPattern } from "../../../contracts/records/CommissionPattern.ts";
import type {
  COMMISSION_SPLIT_TYPE,
  WorkType,
  WorkTypeCommission,
} from "../../../contracts/records/ItemCommission.ts";
import type { Member } from "../../../contracts/records/Member.ts";
import { getMemberName } from "../../../rules/getMemberName.ts";
import { formatMoney } from "../../core/money/formatMoney.ts";
import { isNullishNaNOrZero } from "../../core/values/numbers.ts";
import { PressArea } from "../../design-system/behaviour/PressArea.tsx";
import { useStableCallback } from "../../design-system/behaviour/useStableCallback.ts";
import { Checkbox } from "../../design-system/choices/Checkbox.tsx";
import { ToggleRow } from "../../design-system/choices/ToggleRow.tsx";
import { LARGEST_AMOUNT } from "../../design-system/numbers/numberTexts.ts";
import { SmallNumberField } from "../../design-system/numbers/SmallNumberField.tsx";
import { SmallStepperNumberField } from "../../design-system/numbers/SmallStepperNumberField.tsx";
import { Tabs } from "../../design-system/tabs/Tabs.tsx";
import { Text } from "../../design-system/typography/Text.tsx";
import { MemberCard } from "../../shell/share/MemberCard.tsx";
import styles from "./CommissionMemberAssignment.module.css";

/** Of a member who has been deleted, only id and name are known. */
export type ListedMember = Pick<Member, "userId"> & Partial<Member>;

export interface CommissionMemberAssignmentProps {
  commissionPattern?: Pick<CommissionPattern, "version"> | null;
  currency: string;
  members: readonly ListedMember[];
  /** Older records hold the kind of a rule's value here. */
  commissionSplitType?: COMMISSION_SPLIT_TYPE | "amount" | "percentage" | null;
  workType?: WorkType | null;
  /** What is earned by goods that are taken back is below 0. */
  isTakenBack?: boolean;
  /**
   * Both of its maps are looked up by userId. A member without an entry in `membersComms` is shown
   * with 0.
   */
  commissionData?: WorkTypeCommission | null;
  /**
   * Left out, it counts as true. False hides the amounts, and in an exact split the field for them
   * as well, while ratios stay visible.
   */
  canViewCommissionValues?: boolean;
  /** The type of work can still be chosen. */
  isReadOnly?: boolean;
  onWorkTypeChange: (workType: WorkType) => void;
  /** Also called by the panel itself, when the split does not suit the pattern's version. */
  onSplitTypeChange: (splitType: COMMISSION_SPLIT_TYPE) => void;
  /**
   * Called in equal and exact splits to put a member in or take them out. In a ratio split the
   * rows cannot be pressed.
   */
  onMemberClick: (memberId: string) => void;
  /**
   * The value is a percentage in a ratio split and an amount of money in an exact one.
   */
  onMemberValueChange: (memberId: string, value: number) => void;
}

const WORK_TYPE_TABS = [
  { id: "sales", i18nLabel: "Sales" },
  { id: "services", i18nLabel: "Services" },
] as const;

/** Who earns a line's commission for one type of work, and how it is divided. The caller does the sums. */
export function CommissionMemberAssignment(props: CommissionMemberAssignmentProps) {
  const { t } = useTranslation();
  const version = props.commissionPattern?.version;
  const splitType = findSplitType(props.commissionSplitType, version);
  // The effect below depends on this function. It needs a lasting identity, or a caller's inline
  // handler would set off the effect on every render.
  const askFor = useStableCallback(props.onSplitTypeChange);

  // Asks once for each mismatch, however often the caller draws it anew without following.
  useEffect(() => {
    // Version 2 knows only exact amounts: given "equal" it asks for "exact", and once the caller
    // has followed, the condition no longer holds.
    if (version === 2 && splitType !== "exact") askFor("exact");
    // Version 1 is the reverse and takes "equal" or "ratio". A pattern without a version accepts
    // any split.
    if (version === 1 && splitType === "exact") askFor("equal");
  }, [version, splitType, askFor]);

  // The ratio switch is missing from exact splits, as it only goes back and forth between "ratio"
  // and "equal". A member without an id gets no row, because the id is the row's key and its way
  // into the commission data. `splitType` is passed beside the spread props so that the rows use
  // the settled value.
  return (
    <div className={styles.panel}>
      <div className={styles.controls}>
        <Tabs
          variant="pill"
          color="brand"
          fullWidth
          items={WORK_TYPE_TABS}
          selectedItem={props.workType ?? undefined}
          onItemSelected={props.onWorkTypeChange}
        />
        {splitType !== "exact" && (
          <ToggleRow
            isAtEnd
            $preset="p"
            label={t("Ratio")}
            isSelected={splitType === "ratio"}
            isDisabled={props.isReadOnly}
            onChange={() => askFor(splitType === "ratio" ? "equal" : "ratio")}
          />
        )}
      </div>
      {props.members.map(
        (member) =>
          member.userId && <MemberRow key={member.userId} {...props} member={member} splitType={splitType} />,
      )}
    </div>
  );
}

/**
 * Gives the split to work with for any stored value, including none. It does not check the split
 * against the version, which is left to the effect in the panel.
 */
function findSplitType(
  given: CommissionMemberAssignmentProps["commissionSplitType"],
  version?: number,
): COMMISSION_SPLIT_TYPE {
  // Both old values stand for amounts set per member, so they are shown as an exact split whatever
  // the version.
  if (given === "amount" || given === "percentage") return "exact";
  // Nothing stored: version 2 starts with "exact", and version 1 or no version with "ratio".
  return given ?? (version === 2 ? "exact" : "ratio");
}

/**
 * One member's row. Its content is the same whether or not the row can be pressed; only the
 * element around it differs.
 */
function MemberRow(
  props: CommissionMemberAssignmentProps & { member: ListedMember; splitType: COMMISSION_SPLIT_TYPE },
) {
  const {
    member,
    splitType,
    commissionData,
    canViewCommissionValues = true,
    isReadOnly,
    isTakenBack,
  } = props;
  const name = getMemberName(member);
  const ratio = commissionData?.membersSplitRatio?.[member.userId];
  const amount = commissionData?.membersComms?.[member.userId] ?? 0;
  // In an exact split the mere presence of a ratio counts, since the amount is held elsewhere;
  // otherwise the ratio must be above nothing. With { mei: 0 }, Mei is chosen in an exact split
  // but left out of an equal one.
  const isChosen = splitType === "exact" ? ratio !== null && ratio !== undefined : !isNullishNaNOrZero(ratio);
  const toggle = () => props.onMemberClick(member.userId);
  // Shared by the percentage and the amount field. The lower limit of 0 is lifted only for exact
  // amounts on goods taken back, which are negative; a percentage keeps it even then.
  const field = {
    "aria-label": name,
    minValue: isTakenBack && splitType === "exact" ? undefined : 0,
    maxValue: LARGEST_AMOUNT,
    inputMode: "decimal",
    isDisabled: isReadOnly,
    // When the lower limit is lifted, the field has no minimum of its own, so the value is held at
    // the negative of the largest amount here.
    onChange: (value: number) => props.onMemberValueChange(member.userId, Math.max(value, -LARGEST_AMOUNT)),
  } as const;

  // Members who are not chosen stay in the list with the `out` style, so that they can still be
  // added.
  const row = {
    className: clsx(styles.row, !isChosen && styles.out),
    children: (
      <>
        {splitType === "equal" && (
          <Checkbox
            aria-label={name}
            excludeFromTabOrder
            isSelected={isChosen}
            isDisabled={isReadOnly}
            onChange={toggle}
          />
        )}
        <div className={styles.member}>
          <MemberCard user={member} size="medium" disableLink />
        </div>
        <div className={styles.value}>
          {splitType === "ratio" && (
            <SmallStepperNumberField {...field} value={ratio || 0} shadowTextBack="%" />
          )}
          {splitType === "exact" && canViewCommissionValues && (
            <SmallNumberField {...field} value={amount} currency={props.currency} rightAlligned />
          )}
          {canViewCommissionValues && <Text $preset="subtitle">{formatMoney(amount, props.currency)}</Text>}
        </div>
      </>
    ),
  };
  // In a ratio split the number alone decides who takes part, with 0 meaning left out, so a press
  // on the row would have nothing to toggle.
  return splitType === "ratio" || isReadOnly ? (
    <div {...row} />
  ) : (
    <PressArea {...row} aria-label={name} onPress={toggle} />
  );
}
