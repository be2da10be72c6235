import { SETTINGS } from "../../core/configuration/settings.ts";
import styles from "./socialNetworks.module.css";

/** Where people can follow Orvella. `iconClass` sets `--network-icon`. */
export const SOCIAL_NETWORKS = [
  { label: "Instagram", url: SETTINGS.instagram, iconClass: styles.instagram },
  { label: "TikTok", url: SETTINGS.tiktok, iconClass: styles.tiktok },
  { label: "Facebook", url: SETTINGS.facebook, iconClass: styles.facebook },
  { label: "YouTube", url: SETTINGS.youtube, iconClass: styles.youtube },
  { label: "Xiaohongshu", url: SETTINGS.xiaohongshu, iconClass: styles.xiaohongshu },
];
