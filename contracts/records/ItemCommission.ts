/** What the members earn by an item of a sale: for selling it, and for doing it. */
export interface ItemCommission {
  totalComms?: number;
  sales?: WorkTypeCommission;
  services?: WorkTypeCommission;
}

/** The maps go by member id; null marks a member who was taken out. */
export interface WorkTypeCommission {
  totalComms?: number;
  commsType?: string;
  commsValue?: number;
  membersSplitRatio?: Record<string, number | null>;
  membersComms?: Record<string, number | null>;
  /** Whether the member's amount was typed by hand. */
  commsOverwriteMembers?: Record<string, boolean>;
  commsOverwrite?: boolean;
}

/** How a work type's commission is divided: evenly, by weights, or as an amount for each member. */
export const COMMISSION_SPLIT_TYPE = { EQUAL: "equal", RATIO: "ratio", EXACT: "exact" } as const;
export type COMMISSION_SPLIT_TYPE = (typeof COMMISSION_SPLIT_TYPE)[keyof typeof COMMISSION_SPLIT_TYPE];

export const WORK_TYPES = ["sales", "services"] as const;
export type WorkType = (typeof WORK_TYPES)[number];
