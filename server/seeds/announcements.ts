import type { Locale } from "@/i18n/locale";
import type { AnnouncementContent } from "@/lib/announcements/content";
import { DAY } from "@/lib/time/durations";

import { publishAnnouncement } from "../announcements";
import type { World } from "../world";

type Texts = [title: string, summary: string, body: string, actionLabel?: string];
type Sample = Partial<AnnouncementContent> & { daysAgo: number; texts: Record<Locale, Texts> };

const READING = "https://en.wikipedia.org/wiki/Sleep_hygiene";

const SAMPLES: Sample[] = [
  {
    name: "invite",
    category: "activity",
    importance: "important",
    action: { kind: "app", target: "/invite" },
    daysAgo: 2,
    texts: {
      en: [
        "Better nights, together",
        "Bring a friend along, and you both get 50 SUP.",
        "A bedtime is easier to keep when somebody keeps it with you.\n\n1. Send a friend your link\n2. They record **three nights**\n3. You both get **50 SUP**",
        "Invite a friend",
      ],
      ja: [
        "一緒なら、もっといい夜に",
        "友だちを誘うと、二人とも 50 SUP もらえます。",
        "誰かと一緒なら、就寝時刻も守りやすくなります。\n\n1. 友だちにリンクを送る\n2. 友だちが **3夜** 記録する\n3. 二人とも **50 SUP** を獲得",
        "友だちを招待",
      ],
      ko: [
        "함께라서 더 좋은 밤",
        "친구를 데려오면 둘 다 50 SUP를 받아요.",
        "함께하는 사람이 있으면 취침 시간을 지키기 쉬워요.\n\n1. 친구에게 링크 보내기\n2. 친구가 **3일** 기록하기\n3. 둘 다 **50 SUP** 받기",
        "친구 초대하기",
      ],
      "zh-CN": [
        "一起睡个好觉",
        "带上一位好友，你们各得 50 SUP。",
        "有人一起，按时睡觉就容易多了。\n\n1. 把链接发给好友\n2. 好友记录 **3 晚**\n3. 你们各得 **50 SUP**",
        "邀请好友",
      ],
      "zh-TW": [
        "一起睡個好覺",
        "帶上一位好友，你們各得 50 SUP。",
        "有人一起，準時睡覺就容易多了。\n\n1. 把連結傳給好友\n2. 好友記錄 **3 晚**\n3. 你們各得 **50 SUP**",
        "邀請好友",
      ],
    },
  },
  {
    name: "reviews",
    category: "update",
    daysAgo: 4,
    texts: {
      en: [
        "Your weeks and months at a glance",
        "Reviews now show what changed, and when.",
        "## What's new\n\n- **Reviews**\n  - Your week, night by night\n  - Your month and your year\n- **Day plan**\n  1. Pick a goal\n  2. Tick off your day\n\n> Sounds stay on your phone, as they always have.",
      ],
      ja: [
        "一週間も一か月も、ひと目で",
        "いつ何が変わったかがわかります。",
        "## 新機能\n\n- **レビュー**\n  - 一週間を一晩ずつ\n  - 一か月と一年\n- **日中のプラン**\n  1. 目標を選ぶ\n  2. できたことにチェック\n\n> 音声はこれまでどおり端末の中だけに残ります。",
      ],
      ko: [
        "한 주와 한 달을 한눈에",
        "언제 무엇이 달라졌는지 보여 줘요.",
        "## 새로운 기능\n\n- **리뷰**\n  - 하룻밤씩 보는 한 주\n  - 한 달과 한 해\n- **하루 플랜**\n  1. 목표 고르기\n  2. 한 일 체크하기\n\n> 소리는 지금처럼 휴대폰에만 남아요.",
      ],
      "zh-CN": [
        "每周每月，一目了然",
        "回顾会告诉你何时有了哪些变化。",
        "## 新功能\n\n- **回顾**\n  - 逐晚查看一周\n  - 月度与年度\n- **日间计划**\n  1. 选一个目标\n  2. 完成后打勾\n\n> 声音一如既往，只留在你的手机上。",
      ],
      "zh-TW": [
        "每週每月，一目了然",
        "回顧會告訴你何時有了哪些變化。",
        "## 新功能\n\n- **回顧**\n  - 逐晚查看一週\n  - 月度與年度\n- **日間計畫**\n  1. 選一個目標\n  2. 完成後打勾\n\n> 聲音一如既往，只留在你的手機上。",
      ],
    },
  },
  {
    name: "maintenance",
    category: "maintenance",
    daysAgo: 9,
    texts: {
      en: [
        "A short pause for our servers",
        "Recording goes on as usual.",
        "On Sundays around noon, syncing may pause for ten minutes.\n\n*Your nights wait on your phone and go up afterwards.*",
      ],
      ja: [
        "サーバーの短いメンテナンス",
        "記録はいつもどおり使えます。",
        "日曜の正午ごろ、同期が10分ほど止まることがあります。\n\n*記録は端末に残り、あとでアップロードされます。*",
      ],
      ko: [
        "짧은 서버 점검 안내",
        "기록은 평소처럼 할 수 있어요.",
        "일요일 정오 무렵 동기화가 10분쯤 멈출 수 있어요.\n\n*기록은 휴대폰에 남아 있다가 나중에 업로드돼요.*",
      ],
      "zh-CN": [
        "服务器短暂维护",
        "记录不受影响。",
        "每周日中午前后，同步可能暂停十分钟。\n\n*记录会先留在手机上，稍后自动上传。*",
      ],
      "zh-TW": [
        "伺服器短暫維護",
        "記錄不受影響。",
        "每週日中午前後，同步可能暫停十分鐘。\n\n*紀錄會先留在手機上，稍後自動上傳。*",
      ],
    },
  },
  {
    name: "first-night",
    category: "general",
    daysAgo: 21,
    texts: {
      en: [
        "Getting the most from a night",
        "Where your phone hears best.",
        `Lay your phone near the pillow and keep it charging.\n\n---\n\n### Further reading\n\n[Habits that help you sleep](${READING})`,
      ],
      ja: [
        "上手に記録するコツ",
        "スマホがよく聞き取れる置き場所。",
        `スマホは枕の近くに置き、充電したままにしましょう。\n\n---\n\n### もっと読む\n\n[よい眠りのための習慣](${READING})`,
      ],
      ko: [
        "밤을 제대로 기록하는 법",
        "휴대폰이 가장 잘 듣는 자리.",
        `휴대폰을 베개 가까이 두고 충전기를 꽂아 두세요.\n\n---\n\n### 더 읽어 보기\n\n[잠에 도움이 되는 습관](${READING})`,
      ],
      "zh-CN": [
        "让每晚的记录更准确",
        "手机放在哪里听得最清楚。",
        `把手机放在枕边，并保持充电。\n\n---\n\n### 延伸阅读\n\n[有助于睡眠的习惯](${READING})`,
      ],
      "zh-TW": [
        "讓每晚的紀錄更準確",
        "手機放在哪裡聽得最清楚。",
        `把手機放在枕邊，並保持充電。\n\n---\n\n### 延伸閱讀\n\n[有助於睡眠的習慣](${READING})`,
      ],
    },
  },
];

/** One of each category. None has a picture: the app takes only https ones, which a desk can't serve. */
export function seedAnnouncements(world: World): void {
  for (const { daysAgo, texts, ...content } of SAMPLES) {
    const translations = Object.fromEntries(
      Object.entries(texts).map(([locale, [title, summary, body, actionLabel = ""]]) => [
        locale,
        { title, summary, body, actionLabel },
      ]),
    );
    const startAt = new Date(world.now().getTime() - daysAgo * DAY).toISOString();
    publishAnnouncement(world, { ...content, translations, startAt });
  }
}
