// What the maker has announced lately, and its tips for the home page.
import type { Broadcast, Tip } from "../../../contracts/records/Broadcast.ts";

/**
 * seedNews takes these two extra fields out before it publishes. hoursAgo becomes the start: 12 *
 * 24 = 288 hours puts it 1,036,800 seconds before now. An entry that counts as read is marked
 * viewed one hour after its start, so a value below 1 would put the viewing in the future. The
 * picture is read from disk and embedded in the record; it is labelled as SVG whatever it holds,
 * so it has to be an SVG file. Entries without one get an empty list of images. Unread entries are
 * counted from the top of the list.
 */
interface News extends Broadcast {
  hoursAgo: number;
  /** A file beside this one. */
  picture?: string;
}

/** The first one of each placement is the newest. */
export const NEWS: News[] = [
  {
    broadcastId: "holiday-hours",
    hoursAgo: 3,
    placement: "banner_top",
    dismissable: true,
    defaultLocale: "en",
    title: {
      en: "Closed for the holidays?",
      "zh-CN": "节假日休息吗？",
      "ms-MY": "Tutup pada musim perayaan?",
    },
    content: {
      en: "<p>Set your days off early, so that nobody books an appointment on them.</p>",
      "zh-CN": "<p>请提前设置休息日，以免顾客预约到当天。</p>",
      "ms-MY": "<p>Tetapkan hari cuti lebih awal supaya tiada pelanggan menempah pada hari itu.</p>",
    },
    ctaText: { en: "Set days off", "zh-CN": "设置休息日", "ms-MY": "Tetapkan hari cuti" },
    ctaUrl: "/settings/branch",
  },
  {
    broadcastId: "whatsapp-reminders",
    hoursAgo: 20,
    placement: "popup_bottom_left",
    dismissable: true,
    defaultLocale: "en",
    picture: "reminders.svg",
    title: {
      en: "Fewer missed appointments",
      "zh-CN": "减少顾客爽约",
      "ms-MY": "Kurangkan janji temu yang terlepas",
    },
    content: {
      en: "<p>Customers now get a WhatsApp reminder, and confirm with <strong>one tap</strong>.</p>",
      "zh-CN": "<p>顾客现在会收到 WhatsApp 提醒，<strong>一键</strong>即可确认。</p>",
      "ms-MY":
        "<p>Pelanggan kini menerima peringatan WhatsApp dan mengesahkan dengan <strong>satu ketikan</strong>.</p>",
    },
    items: [
      {
        title: { en: "In your words", "zh-CN": "用您自己的话", "ms-MY": "Dengan kata-kata anda" },
        description: {
          en: "<p>Change the message for each branch.</p>",
          "zh-CN": "<p>每家分店都可以修改消息内容。</p>",
          "ms-MY": "<p>Ubah mesej bagi setiap cawangan.</p>",
        },
      },
      {
        title: { en: "At the right time", "zh-CN": "在合适的时间", "ms-MY": "Pada masa yang sesuai" },
        description: {
          en: "<p>A day before, or as early as you like.</p>",
          "zh-CN": "<p>提前一天，或按您的需要更早发送。</p>",
          "ms-MY": "<p>Sehari sebelumnya, atau seawal yang anda mahu.</p>",
        },
      },
    ],
    ctaText: { en: "Set up reminders", "zh-CN": "设置提醒", "ms-MY": "Sediakan peringatan" },
    ctaUrl: "/settings/communications",
  },
  {
    broadcastId: "booking-page",
    hoursAgo: 12 * 24,
    placement: "popup_bottom_left",
    dismissable: true,
    defaultLocale: "en",
    picture: "booking-page.svg",
    title: {
      en: "A booking page in your colours",
      "zh-CN": "用您的品牌色装扮预约页面",
      "ms-MY": "Halaman tempahan dalam warna anda",
    },
    content: {
      en: "<p>Choose colours and pictures, and see at once what your customers will see.</p>",
      "zh-CN": "<p>选择颜色和图片，马上看到顾客看到的样子。</p>",
      "ms-MY": "<p>Pilih warna dan gambar, dan lihat terus apa yang dilihat oleh pelanggan anda.</p>",
    },
    ctaUrl: "/settings/website/appearance",
  },
  {
    broadcastId: "gift-vouchers",
    hoursAgo: 33 * 24,
    placement: "popup_bottom_left",
    dismissable: true,
    defaultLocale: "en",
    picture: "vouchers.svg",
    title: {
      en: "Vouchers make good gifts",
      "zh-CN": "礼券是送礼佳品",
      "ms-MY": "Baucar, hadiah yang sesuai",
    },
    content: {
      en: "<p>Sell vouchers at the counter and online. Your customers' friends become your customers.</p>",
      "zh-CN": "<p>在柜台和网上出售礼券，让顾客的朋友也成为您的顾客。</p>",
      "ms-MY":
        "<p>Jual baucar di kaunter dan dalam talian. Kawan pelanggan anda akan menjadi pelanggan anda.</p>",
    },
    ctaText: { en: "Create a voucher", "zh-CN": "创建礼券", "ms-MY": "Cipta baucar" },
    ctaUrl: "/catalogues/vouchers",
  },
];

/**
 * These have no id, placement or age, and seedNews does not publish them; it goes through NEWS
 * alone. Each has its title and content in the same three languages, with English as the default,
 * so a new tip needs all three to match the others. The content is plain text here, whereas that
 * of the news is HTML in paragraphs. The address is a path within the app and may be left out, as
 * the last tip does; none of them brings a text of its own for the link.
 */
export const TIPS: Tip[] = [
  {
    defaultLocale: "en",
    title: { en: "Know your quiet hours", "zh-CN": "了解淡时段", "ms-MY": "Kenali waktu lengang" },
    content: {
      en: "The appointments report shows when chairs stay empty. Offer a discount for those hours.",
      "zh-CN": "预约报表会显示哪些时段座位空着，可以为这些时段推出优惠。",
      "ms-MY": "Laporan janji temu menunjukkan bila kerusi kosong. Tawarkan diskaun untuk waktu itu.",
    },
    ctaUrl: "/reports/appointments",
  },
  {
    defaultLocale: "en",
    title: { en: "Remember the little things", "zh-CN": "记住小细节", "ms-MY": "Ingat perkara kecil" },
    content: {
      en: "Write down how a customer likes her tea. The note shows at her next visit.",
      "zh-CN": "记下顾客喜欢喝什么茶，下次到店时就会看到这条备注。",
      "ms-MY": "Catat minuman kegemaran pelanggan. Nota itu dipaparkan pada lawatan seterusnya.",
    },
    ctaUrl: "/customers/list",
  },
  {
    defaultLocale: "en",
    title: {
      en: "Sell what is used up",
      "zh-CN": "推荐快用完的产品",
      "ms-MY": "Jual produk yang hampir habis",
    },
    content: {
      en: "A shampoo lasts about two months. Ask customers then whether they need another one.",
      "zh-CN": "一瓶洗发水大约用两个月，到时可以问问顾客是否需要再买。",
      "ms-MY":
        "Sebotol syampu tahan kira-kira dua bulan. Tanya pelanggan sama ada mereka perlukan yang baharu.",
    },
  },
];
