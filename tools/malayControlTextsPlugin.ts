// The control library has the short texts that are read aloud in 34 languages, but not in Malay.
import type { Plugin } from "vite";

/** The build takes a function over as it is written here, so it uses nothing from outside. */
type ControlText = string | ((values: Record<string, unknown>, numbers: Numbers) => string);

/**
 * What the texts here use of their second argument: counts go through it instead of straight into
 * the sentence.
 */
interface Numbers {
  number: (value: unknown) => string;
}

/** By the library's folders. What is missing is English. */
export const MALAY_CONTROL_TEXTS: Record<string, Record<string, ControlText>> = {
  "react-aria/calendar": {
    // The names in braces must be those that the English text reads; a name that the caller does
    // not pass would be read aloud as "undefined".
    selectedDateDescription: ({ date }) => `Tarikh dipilih: ${date}`,
    previous: "Sebelumnya",
    next: "Seterusnya",
    // Here the range comes as one value, while the text of the same name under
    // react-aria/datepicker puts it together from startDate and endDate.
    selectedRangeDescription: ({ dateRange }) => `Julat dipilih: ${dateRange}`,
    todayDate: ({ date }) => `Hari ini, ${date}`,
    todayDateSelected: ({ date }) => `Hari ini, ${date} dipilih`,
    dateSelected: ({ date }) => `${date} dipilih`,
    startRangeSelectionPrompt: "Klik untuk mula memilih julat tarikh",
    finishRangeSelectionPrompt: "Klik untuk selesai memilih julat tarikh",
    minimumDate: "Tarikh pertama yang tersedia",
    maximumDate: "Tarikh terakhir yang tersedia",
    dateRange: ({ startDate, endDate }) => `${startDate} hingga ${endDate}`,
  },
  "react-aria/color": {
    colorPicker: "Pemilih warna",
    twoDimensionalSlider: "Peluncur 2D",
    colorNameAndValue: ({ name, value }) => `${name}: ${value}`,
    colorInputLabel: ({ label, channelLabel }) => `${label}, ${channelLabel}`,
    colorSwatch: "contoh warna",
    transparent: "lut sinar",
  },
  "react-aria/combobox": {
    // With a new group "Rambut" of 3 and the selected option "Potong" this gives "Masuk kumpulan
    // Rambut, 3 pilihan. Potong, dipilih"; with neither flag it is just "Potong". The filter takes
    // out the parts whose flag is false, which join would otherwise write as the word "false".
    focusAnnouncement: ({ isGroupChange, groupTitle, groupCount, optionText, isSelected }, numbers) =>
      [
        isGroupChange && `Masuk kumpulan ${groupTitle}, ${numbers.number(groupCount)} pilihan. `,
        optionText,
        isSelected && ", dipilih",
      ]
        .filter(Boolean)
        .join(""),
    // Malay nouns do not change after a number, so one sentence serves 1 and 5 alike and no plural
    // form is chosen.
    countAnnouncement: ({ optionCount }, numbers) => `${numbers.number(optionCount)} pilihan tersedia.`,
    selectedAnnouncement: ({ optionText }) => `${optionText}, dipilih`,
    buttonLabel: "Tunjukkan cadangan",
    listboxLabel: "Cadangan",
  },
  "react-aria/datepicker": {
    selectedDateDescription: ({ date }) => `Tarikh dipilih: ${date}`,
    era: "era",
    year: "tahun",
    month: "bulan",
    day: "hari",
    hour: "jam",
    minute: "minit",
    second: "saat",
    dayPeriod: "PG/PTG",
    calendar: "Kalendar",
    startDate: "Tarikh mula",
    endDate: "Tarikh tamat",
    weekday: "hari dalam minggu",
    timeZoneName: "zon waktu",
    selectedRangeDescription: ({ startDate, endDate }) => `Julat dipilih: ${startDate} hingga ${endDate}`,
    selectedTimeDescription: ({ time }) => `Masa dipilih: ${time}`,
  },
  "react-aria/grid": {
    deselectedItem: ({ item }) => `${item} tidak dipilih.`,
    select: "Pilih",
    // Zero gets a sentence of its own instead of "0 item dipilih."; from 1 upwards the number is
    // written. The count is typed as unknown, hence the conversion before it is compared.
    selectedCount: ({ count }, numbers) =>
      Number(count) === 0 ? "Tiada item dipilih." : `${numbers.number(count)} item dipilih.`,
    selectedAll: "Semua item dipilih.",
    selectedItem: ({ item }) => `${item} dipilih.`,
    longPressToSelect: "Tekan lama untuk mula memilih.",
  },
  "react-aria/menu": { longPressMessage: "Tekan lama atau tekan Alt + ArrowDown untuk membuka menu" },
  "react-aria/overlays": { dismiss: "Tutup" },
  "react-aria/searchfield": { "Clear search": "Kosongkan carian" },
  "react-aria/spinbutton": { Empty: "Kosong" },
  "react-stately/datepicker": {
    // The limits are dates, so the texts say later and earlier, not more and less; "atau" includes
    // the limit itself.
    rangeUnderflow: ({ minValue }) => `Nilai mestilah ${minValue} atau lebih lewat.`,
    rangeOverflow: ({ maxValue }) => `Nilai mestilah ${maxValue} atau lebih awal.`,
    rangeReversed: "Tarikh mula mestilah sebelum tarikh tamat.",
    unavailableDate: "Tarikh yang dipilih tidak tersedia.",
  },
  "react-stately/color": {
    hue: "Rona",
    saturation: "Ketepuan",
    lightness: "Keterangan warna",
    brightness: "Kecerahan",
    red: "Merah",
    green: "Hijau",
    blue: "Biru",
    alpha: "Kelegapan",
    // Malay puts describing words behind the noun, so the hue leads: "biru", "pucat" and "gelap"
    // become "biru pucat gelap".
    colorName: ({ hue, chroma, lightness }) => `${hue} ${chroma} ${lightness}`,
    transparentColorName: ({ hue, chroma, lightness, percentTransparent }) =>
      `${hue} ${chroma} ${lightness}, ${percentTransparent} lut sinar`,
    "very dark": "sangat gelap",
    dark: "gelap",
    light: "muda",
    "very light": "sangat muda",
    pale: "pucat",
    grayish: "kekelabuan",
    vibrant: "terang",
    black: "hitam",
    white: "putih",
    gray: "kelabu",
    pink: "merah jambu",
    "pink red": "merah jambu kemerahan",
    "red orange": "jingga kemerahan",
    brown: "perang",
    orange: "jingga",
    "orange yellow": "kuning kejinggaan",
    "brown yellow": "kuning keperangan",
    yellow: "kuning",
    "yellow green": "hijau kekuningan",
    "green cyan": "sian kehijauan",
    cyan: "sian",
    "cyan blue": "biru kesianan",
    "blue purple": "ungu kebiruan",
    purple: "ungu",
    "purple magenta": "magenta keunguan",
    magenta: "magenta",
    "magenta pink": "merah jambu magenta",
  },
};

/**
 * Gives the library a "ms-MY" entry beside its "en-US" one, in each matching module whose folder
 * has texts in the table above.
 */
export function malayControlTextsPlugin(): Plugin {
  return {
    name: "malay-control-texts",
    transform: {
      filter: { id: /react-(aria|stately)\/dist\/private\/\w+\/intlStrings\.mjs/ },
      handler(code, id) {
        // A path with react-aria/dist/private/calendar/ in it gives "react-aria" and "calendar",
        // which together are the table's key "react-aria/calendar".
        const [, library, folder] = id.match(/(react-\w+)\/dist\/private\/(\w+)/) ?? [];
        // A folder that the table does not name ends up with no texts, and returning nothing
        // leaves its module as it was.
        const texts = Object.entries(MALAY_CONTROL_TEXTS[`${library}/${folder}`] ?? {});
        if (texts.length === 0) return;
        // Each text becomes source code: a string is quoted, a function is written out as its own
        // source. Keys are quoted as well, since some, such as "Clear search", hold a space.
        const written = texts.map(([key, text]) => {
          const value = typeof text === "string" ? JSON.stringify(text) : text.toString();
          return `${JSON.stringify(key)}: ${value}`;
        });
        // The English texts are spread first, so the Malay ones replace them key by key and the
        // others remain. The English entry itself is written back in front. The replacement is a
        // function because its result is inserted as it is, whereas in a plain string some
        // sequences with a dollar sign have a meaning of their own.
        return code.replace(
          /"en-US": (\S+),/,
          (entry, english) => `${entry}\n"ms-MY": { ...${english}, ${written.join(", ")} },`,
        );
      },
    },
  };
}
