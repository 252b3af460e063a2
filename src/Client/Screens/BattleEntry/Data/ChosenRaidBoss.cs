namespace Yorunami.Client;

/// <summary>A boss of the raid event.</summary>
/// <param name="Before">The quest that is the chosen one again when the raid has been left.</param>
public sealed record ChosenRaidBoss(RaidEventData Boss, ChosenQuest? Before) : ChosenQuest
{
    private const int StagingQuestId = 110101;

    public override QuestType Type => QuestType.Raid;

    public override QuestCaption Caption => new(LanguageManager.Get("hudRaid"), Name: Row.name);

    public override IQuestStaging Staging => MasterDataManage.Require<MQuest>(StagingQuestId);

    public override int Waves => 1;

    /// <summary>The most that it can cost: a first fight to help a mate is free.</summary>
    public override int Cost => Row.mission_en;

    public override QuestBriefing Briefing => new() { RaidBoss = Row.mEnemy };

    public override bool CheckIsOn() => RaidEventManager.GetInstance().CheckFight(Boss);

    private MRaidBoss Row => MasterDataManage.Require<MRaidBoss>(Boss.bossId);
}
