namespace Yorunami.Client;

/// <param name="Before">The quest that had been chosen before. It is the chosen one again after the raid.</param>
public sealed record ChosenRaidBoss(RaidEventData Boss, ChosenQuest? Before) : ChosenQuest
{
    // The table of raid bosses has no stages, so every raid has that of this quest.
    private const int StagingQuestId = 110101;

    public override QuestType Type => QuestType.Raid;

    public override QuestCaption Caption => new(LanguageManager.Get("hudRaid"), Name: Row.name);

    public override IQuestStaging Staging => MasterDataManage.Require<MQuest>(StagingQuestId);

    public override int Waves => 1;

    /// <summary>The raid energy that the fight costs at most. The first fight for a guild mate's boss is free.</summary>
    public override int Cost => Row.mission_en;

    public override QuestBriefing Briefing => new() { RaidBoss = Row.mEnemy };

    public override bool CheckIsOn() => RaidEventManager.GetInstance().CheckFight(Boss);

    private MRaidBoss Row => MasterDataManage.Require<MRaidBoss>(Boss.bossId);
}
