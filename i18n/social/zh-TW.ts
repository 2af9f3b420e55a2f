import type { Translation } from "@/i18n/words";

import type en from "./en";

const zhTW: Translation<typeof en> = {
  rcfxTagArtist: "藝術家",
  rcfxTagEngineer: "工程師",
  rcfxTagDesigner: "設計師",
  rcfxTagStudent: "學生",
  rcfxTagCreator: "創作者",
  rcfxTagFounder: "創業者",
  rcfxTagNurseDoctor: "醫護人員",
  rcfxTagParent: "育兒中",
  rcfxTagGamer: "遊戲玩家",
  rcfxTagAthlete: "運動員",
  rcfxTagBeauty: "美容養膚",
  rcfxTagFocus: "專注",
  rcfxTagImmunity: "免疫力",
  rcfxTagLessCaffeine: "減少咖啡因",
  rcfxTagEarlyBird: "早起",
  rcfxTagShiftWork: "輪班",
  rcfxTagLoseFat: "減脂",
  rcfxTagGainMuscle: "增肌",
};

export default zhTW;
