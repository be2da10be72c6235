/*
 * Picks, uploads, shows and removes the photo of the "links" section. A picked file is shown from
 * local state while it uploads; the resulting address then goes into the widget's data, or a toast
 * tells of the failure. The promise of each upload is handed to the builder's uploads, so work
 * still running is known outside this field.
 */
import { useRef, useState } from "react";
import { useTranslation } from "react-i18next";
import { uploadAssetForUrl } from "../../../../../core/assets/callAddAsset.ts";
import { useAppContext } from "../../../../../core/session/AppContext.ts";
import { GlassButton } from "../../../../../design-system/buttons/GlassButton.tsx";
import { ImageUploader } from "../../../../../design-system/files/ImageUploader.tsx";
import { useFileAddress } from "../../../../../design-system/files/useFileAddresses.ts";
import { useMiniprogramCustomisationContext } from "../../state/MiniprogramCustomisationContext.ts";
import { useBuilderToast } from "../useBuilderToast.ts";
import { useLandingPageWidget } from "../useLandingPageWidget.ts";
import styles from "./LinksPhotoField.module.css";

/** The picture above the links. It is stored as soon as it is picked, and shown meanwhile. */
export function LinksPhotoField() {
  const { t } = useTranslation();
  const businessId = useAppContext().business?.businessId ?? "";
  const tell = useBuilderToast();
  const { uploads } = useMiniprogramCustomisationContext();
  const { data, changeData } = useLandingPageWidget("links");
  const [picked, setPicked] = useState<File | null>(null);
  /** What was picked or removed last: an upload that ends later than that has nothing more to say. */
  const latest = useRef<File | null>(null);
  // The local file comes before the stored address, so a new pick is visible before its upload has
  // ended.
  const address = useFileAddress(picked) ?? data.photoUrl;

  // The ref and the state change together. After an await, store still sees the picked value of
  // its own render, so it has to compare with the ref instead.
  function show(file: File | null) {
    latest.current = file;
    setPicked(file);
  }

  // Resolves to false only when the current upload gave no address. If a file is removed while it
  // uploads, latest is null and no longer that file, so its address is dropped and the result is
  // true.
  async function store(file: File | null): Promise<boolean> {
    show(file);
    if (!file) return true;
    const photoUrl = await uploadAssetForUrl({ businessId, purpose: "Miniprogram", file });
    if (latest.current !== file) return true;
    // Cleared on success and on failure alike: the field then shows whatever address the data
    // holds, or the uploader if there is none.
    show(null);
    if (photoUrl) changeData((old) => ({ ...old, photoUrl }));
    else tell("danger", t("FailedToUploadImage"));
    return Boolean(photoUrl);
  }

  // Clearing latest first makes an upload still running end without effect. The key is left out of
  // the data rather than set to undefined.
  function remove() {
    show(null);
    changeData(({ photoUrl: _, ...rest }) => rest);
  }

  if (!address) {
    return (
      <ImageUploader
        value={null}
        hidePreview
        label={t("LinksPhoto")}
        description={t("LinksPhotoHint")}
        onChange={(file) => uploads.add(store(file))}
      />
    );
  }
  return (
    <div className={styles.frame}>
      <img src={address} alt={t("LinksPhoto")} className={styles.photo} />
      <GlassButton
        $size="small"
        iconName="close"
        className={styles.remove}
        aria-label={t("RemovePhoto")}
        onPress={remove}
      />
    </div>
  );
}
