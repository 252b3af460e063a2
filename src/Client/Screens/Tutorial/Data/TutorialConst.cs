namespace Yorunami.Client;

/// <summary>
/// The description of the first battle, and the old names of the tutorial's pages. No code uses these names any more, because the
/// guides find their pages by id.
/// </summary>
public static class TutorialConst
{
    public const string mypageMenuStep_Qianghua = "QIANGHUA", mypageMenuStep_Qingbao = "QINGBAO",
        mypageMenuStep_BianDui = "BIANDUI";

    /// <summary>
    /// The value of <see cref="PlayerData.TutorialInfoValue"/> for a player who has seen all guides that consist of pictures.
    /// It has the id of the first picture of each guide.
    /// </summary>
    public const string tutorialGuildStepStr = ",1,3,4,5,6,9,11,12,13,15,16,18,";

    private static readonly PerHost<string> FirstBattle = new(() => FirstBattleDescription.BuiltIn);

    public const string pageOfGacha001 = "GACHA001", pageOfGacha002 = "GACHA002", pageOfGacha003 = "GACHA003",
        pageOfGacha004 = "GACHA004";

    public const string pageOfTeam001 = "TEAM001", pageOfTeam002 = "TEAM002", pageOfTeam003 = "TEAM003",
        pageOfTeam004 = "TEAM004", pageOfTeam0041 = "TEAM0041", pageOfTeam005 = "TEAM005", pageOfTeam006 = "TEAM006",
        pageOfTeam007 = "TEAM007";

    public const string pageOfDisc001 = "DISC001", pageOfDisc002 = "DISC002", pageOfDisc003 = "DISC003",
        pageOfDisc004 = "DISC004", pageOfDisc005 = "DISC005", pageOfDisc006 = "DISC006", pageOfDisc007 = "DISC007",
        pageOfDisc008 = "DISC008", pageOfDisc009 = "DISC009", pageOfDisc010 = "DISC010", pageOfDisc011 = "DISC011";

    public const string pageOfCompose001 = "COMPOSE001", pageOfCompose002 = "COMPOSE002", pageOfCompose003 = "COMPOSE003",
        pageOfCompose004 = "COMPOSE004", pageOfCompose005 = "COMPOSE005", pageOfCompose006 = "COMPOSE006",
        pageOfCompose007 = "COMPOSE007";

    public const string pageOfBeforeBattle001 = "BEFOREBATTLE001", pageOfBeforeBattle002 = "BEFOREBATTLE002",
        pageOfBeforeBattle003 = "BEFOREBATTLE003", pageOfBeforeBattle004 = "BEFOREBATTLE004",
        pageOfBeforeBattle005 = "BEFOREBATTLE005", pageOfBeforeBattle0051 = "BEFOREBATTLE005_1",
        pageOfBeforeBattle0052 = "BEFOREBATTLE005_2", pageOfBeforeBattle006 = "BEFOREBATTLE006",
        pageOfBeforeBattle007 = "BEFOREBATTLE007", pageOfBeforeBattle0071 = "BEFOREBATTLE0071",
        pageOfBeforeBattle0072 = "BEFOREBATTLE0072", pageOfBeforeBattle0073 = "BEFOREBATTLE0073",
        pageOfBeforeBattle008 = "BEFOREBATTLE008", pageOfBeforeBattle0081 = "BEFOREBATTLE0081",
        pageOfBeforeBattle009 = "BEFOREBATTLE009", pageOfBeforeBattle010 = "BEFOREBATTLE010",
        pageOfBeforeBattle011 = "BEFOREBATTLE011", pageOfBeforeBattle012 = "BEFOREBATTLE012",
        pageOfBeforeBattle013 = "BEFOREBATTLE013";

    public const string pageOfMainBattle001 = "MAINBATTLE001", pageOfMainBattle002 = "MAINBATTLE002",
        pageOfMainBattle003 = "MAINBATTLE003", pageOfMainBattle004 = "MAINBATTLE004", pageOfMainBattle005 = "MAINBATTLE005",
        pageOfMainBattle006 = "MAINBATTLE006", pageOfMainBattle007 = "MAINBATTLE007", pageOfMainBattle008 = "MAINBATTLE008",
        pageOfMainBattle009 = "MAINBATTLE009", pageOfMainBattle010 = "MAINBATTLE010";

    /// <summary>The first battle's description: the built-in one, until the server has sent one that can be used.</summary>
    public static ref string beforeBattleJSon => ref FirstBattle.Value;
}
