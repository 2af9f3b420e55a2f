import type { Translation } from "@/i18n/words";

import type en from "./en";

const ko: Translation<typeof en> = {
  bedtimeUnwindTitle: "이제 쉬어 갈 시간",
  bedtimeUnwindBody: "잠들기 전에 잠깐 긴장을 풀어 보세요.",
  bedtimeDimLightsTitle: "불빛을 낮춰요",
  bedtimeDimLightsBody: "밤의 밝은 빛은 정신을 또렷하게 할 수 있어요. 잘 시간이 가까워지면 은은한 빛으로 바꿔 보세요.",
  bedtimeTomorrowTitle: "내일 일은 내일",
  bedtimeTomorrowBody: "끝내지 못한 일 몇 가지는 아침까지 기다려 줘요. 이제 쉬어도 괜찮아요.",
  bedtimeRoomTitle: "잠이 드는 방",
  bedtimeRoomBody: "조용하고 어둡고 알맞게 서늘한 침실은 잠에 도움이 돼요.",
  bedtimeBreatheTitle: "고요한 1분",
  bedtimeBreatheBody: "어깨에 힘을 빼고 편안하게 몇 번 숨 쉬어 보세요. 서두르지 않아도 돼요.",
  bedtimeScreensTitle: "화면도 쉬는 시간",
  bedtimeScreensBody: "자기 전에는 화면을 멀리해 보세요. 잠깐의 고요함이 잠으로 넘어가기 쉽게 해 줘요.",
  bedtimeRitualTitle: "나만의 저녁 습관",
  bedtimeRitualBody: "익숙하고 편안한 순서가 있으면 잠잘 준비가 한결 쉬워져요.",
  bedtimeSteadyTitle: "조금 더 규칙적으로",
  bedtimeSteadyBody: "매일 비슷한 시간에 자고 일어나면 수면 리듬에 도움이 돼요.",
  bedtimeBookTitle: "마음 편한 책 한 권",
  bedtimeBookBody: "편안한 책을 몇 쪽 읽으며 하루를 부드럽게 마무리해 보세요.",
  bedtimeCaffeineTitle: "내일을 위한 메모",
  bedtimeCaffeineBody: "카페인은 몇 시간 동안 잠에 영향을 줄 수 있어요. 내일은 마지막 커피를 조금 일찍 마셔 보세요.",
  bedtimeComfortableTitle: "편안한 자세로",
  bedtimeComfortableBody: "베개를 맞추고, 불빛을 낮추고, 편안하게 누워 보세요.",
  bedtimeMealTitle: "늦은 식사는 가볍게",
  bedtimeMealBody: "잠들기 직전의 푸짐한 식사는 잠을 방해할 수 있어요. 가능하면 조금 일찍 드세요.",
  bedtimeNotebookTitle: "종이에 맡겨 두기",
  bedtimeNotebookBody: "내일 일이 마음에 걸리면 짧게 적어 두고 아침에 다시 보세요.",
  bedtimeDaylightTitle: "햇빛 조금",
  bedtimeDaylightBody: "낮에 밖에서 시간을 보내고 몸을 움직이면 건강한 수면 습관에 도움이 돼요.",
  bedtimeRestTitle: "쉬는 시간 만들기",
  bedtimeRestBody: "자기 전 몇 분은 나를 위한 조용한 시간으로 남겨 두세요.",
  bedtimeAlcoholTitle: "작은 수면 상식",
  bedtimeAlcoholBody: "술은 잠을 방해할 수 있어요. 술 없이 편안한 저녁도 하루를 마무리하는 좋은 방법이에요.",
};

export default ko;
