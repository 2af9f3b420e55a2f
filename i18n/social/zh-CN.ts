import type { Translation } from "@/i18n/words";

import type en from "./en";

const zhCN: Translation<typeof en> = {
  rcfxTagArtist: "艺术家",
  rcfxTagEngineer: "工程师",
  rcfxTagDesigner: "设计师",
  rcfxTagStudent: "学生",
  rcfxTagCreator: "创作者",
  rcfxTagFounder: "创业者",
  rcfxTagNurseDoctor: "医护人员",
  rcfxTagParent: "带娃中",
  rcfxTagGamer: "游戏玩家",
  rcfxTagAthlete: "运动员",
  rcfxTagBeauty: "美容养肤",
  rcfxTagFocus: "专注",
  rcfxTagImmunity: "免疫力",
  rcfxTagLessCaffeine: "少喝咖啡因",
  rcfxTagEarlyBird: "早起",
  rcfxTagShiftWork: "倒班",
  rcfxTagLoseFat: "减脂",
  rcfxTagGainMuscle: "增肌",
};

export default zhCN;
