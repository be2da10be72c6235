/*
 * Manages the pictures of the landing page's carousel: adding, removing and sorting them, ten at
 * most. The list lives in the widget's data, and each change goes through `changePictures`, which
 * turns the latest list into a new one. New files are uploaded first and join the list when their
 * addresses come back. The limit is therefore checked twice, when files are picked and when they
 * arrive.
 */
import { arrayMove } from "@dnd-kit/sortable";
import { useTranslation } from "react-i18next";
import { Stack } from "../../../../../design-system/layout/Stack.tsx";
import { SortArea } from "../../../../../design-system/lists/SortArea.tsx";
import { Text } from "../../../../../design-system/typography/Text.tsx";
import { PicturePicker } from "../pictures/PicturePicker.tsx";
import { usePictureUploads } from "../pictures/usePictureUploads.ts";
import { useBuilderToast } from "../useBuilderToast.ts";
import { useLandingPageWidget } from "../useLandingPageWidget.ts";
import { CarouselPicture } from "./CarouselPicture.tsx";

const MOST_PICTURES = 10;

/** The pictures that change by themselves at the top of the landing page. */
export function CarouselPanel() {
  const { t } = useTranslation();
  const tell = useBuilderToast();
  const { running, previewOf, upload } = usePictureUploads();
  const { data, changeData } = useLandingPageWidget("carousel");
  // The addresses also serve as sort ids and React keys, so they have to differ from one another.
  // `previewOf` affects just the picture shown, not the id.
  const { imageUrls = [] } = data;

  // Takes a function instead of a finished list, because an upload may end long after it was
  // started. Working on the list of that moment keeps removals and moves made in between.
  const changePictures = (change: (addresses: string[]) => string[]) =>
    changeData((old) => ({
      ...old,
      imageUrls: change(old.imageUrls ?? []),
      updatedAt: new Date().toISOString(),
    }));

  function add(files: File[]) {
    // Running uploads count as well, since they are not in the list yet. With 7 stored and 2
    // running, one more file makes 10 and is accepted; two make 11, and neither is uploaded.
    if (imageUrls.length + running + files.length > MOST_PICTURES) {
      return tell("warning", t("MaxCarouselImagesReached"));
    }
    // The callback receives the addresses that were stored, so a failed file leaves no gap.
    upload(files, (stored) =>
      changePictures((addresses) => {
        const all = [...addresses, ...stored];
        // Uploads that outlived an earlier visit to this panel were not counted above.
        if (all.length > MOST_PICTURES) tell("warning", t("MaxCarouselImagesReached"));
        // Keeps the first ten, so pictures already in the list win over the ones arriving: 9 with
        // 2 new ones become 10, and the last is left out.
        return all.slice(0, MOST_PICTURES);
      }),
    );
  }

  return (
    <Stack>
      <Text>{t("CarouselInfo")}</Text>
      {imageUrls.length >= MOST_PICTURES && (
        <Text $colorTheme="warning">{t("MaxCarouselImagesReached")}</Text>
      )}
      <SortArea
        ids={imageUrls}
        sorting="move"
        onDrop={(from, to) => changePictures((addresses) => arrayMove(addresses, from, to))}
      >
        <PicturePicker onPicked={add} running={running} emptyText={t("NoImagesInCarousel")}>
          {imageUrls.map((address, index) => (
            <CarouselPicture
              key={address}
              id={address}
              place={index + 1}
              address={previewOf(address)}
              onRemove={() => changePictures((addresses) => addresses.filter((other) => other !== address))}
            />
          ))}
        </PicturePicker>
      </SortArea>
    </Stack>
  );
}
