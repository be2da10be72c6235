import { SETTINGS } from "../../core/configuration/settings.ts";

/** Where people can follow Orvella. */
export const AUTH_FOOTER_LINKS = [
  { network: "instagram", url: SETTINGS.instagram, label: "Instagram" },
  { network: "tiktok", url: SETTINGS.tiktok, label: "TikTok" },
  { network: "facebook", url: SETTINGS.facebook, label: "Facebook" },
  { network: "youtube", url: SETTINGS.youtube, label: "YouTube" },
  { network: "xiaohongshu", url: SETTINGS.xiaohongshu, label: "Xiaohongshu" },
  { network: "website", url: SETTINGS.website, label: "Website" },
] as const;
