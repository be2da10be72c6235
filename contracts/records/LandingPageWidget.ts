/** What the landing page of the booking site shows in its sections. Any field may be absent in a stored entry. */
export interface LandingPageWidgetData {
  "about-store": BranchScope & {
    showStoreButton?: boolean;
    showOpeningHours?: boolean;
    showGoogleMap?: boolean;
    /** Older entries hold the reason alone. */
    closureNotice?: Partial<ClosureNotice> | string;
  };
  /** `content` is markup. */
  "about-us": BranchScope & { content?: string };
  "opening-hours": BranchScope & { enabled?: boolean };
  "contact-us": BranchScope & { showGoogleMap?: boolean };
  links: { title?: string; subtitle?: string; photoUrl?: string; links?: LinksItem[] };
  "promotional-section": BranchScope & { promotionalItems?: PromotionalItem[]; isActive?: boolean };
  memberIntro: { enabled?: boolean; showTeamIntroButton?: boolean; members?: MemberIntroEntry[] };
  /** At most 10 addresses; `updatedAt` is an ISO 8601 text. */
  carousel: { imageUrls?: string[]; updatedAt?: string };
  /** One entry for each gallery. */
  gallery: GalleryData;
}

export type LandingPageWidgetType = keyof LandingPageWidgetData;

export type LandingPageWidget<Type extends LandingPageWidgetType = LandingPageWidgetType> = {
  [Each in Type]: { type: Each; data: LandingPageWidgetData[Each] };
}[Type];

interface BranchScope {
  applyToAllBranches?: boolean;
  /** Empty while the entry applies to all. */
  branchIds?: string[];
}

export interface ClosureNotice {
  enabled: boolean;
  /** "yyyy-MM-dd" */
  startDate: string | null;
  endDate: string | null;
  /** At most 500 characters. */
  reason: string;
}

export interface LinksItem {
  id: string;
  label: string;
  url: string;
}

interface PromotionalItem {
  serviceId: string;
  /** At most 60 characters. */
  discountReason: string;
  /** From 0. */
  displayOrder: number;
}

export interface MemberIntroEntry {
  /** The member's user id. */
  id: string;
  /** In entries that were made by the switch of one branch. */
  branchId?: string;
  /** Only false hides. */
  visible?: boolean;
  displayOrder?: number;
  role?: string;
  description?: string;
  imageUrl?: string;
}

export interface GalleryData extends BranchScope {
  galleryId?: string;
  title?: string;
  description?: string;
  isActive?: boolean;
  /** ISO 8601 texts. */
  createdAt?: string;
  updatedAt?: string;
  imageUrls?: string[];
  /** The address of the picture that stands for the gallery. */
  coverImageId?: string;
}
