namespace Yorunami.Client;

/// <summary>
/// The lower part of the HUD, with the selected hero and a page of its skills. If no hero is selected, it says why.
/// </summary>
public sealed class SkillBar : Component
{
    [Wired] public HeroPanel hero = null!;
    [Wired] public SceneObject cardRow = null!, moreBtn = null!, idle = null!;
    [Wired] public List<BattleSkillItem> cards = [];
    [Wired] public Text idleText = null!;

    private UnitLogic? unit;

    // The list from which the shown skills were taken. Another list means another unit, or new skills of the same one.
    private List<SkillData>? dealtFrom;
    private List<SkillData> skills = [];
    private int firstShown;

    public void TurnPage()
    {
        var nextPage = firstShown + cards.Count;
        firstShown = nextPage < skills.Count ? nextPage : 0;
        UiSound.Swipe();
        DealCards();
    }

    protected override void OnFrame()
    {
        var state = SkillManager.GetInstance().Shown;
        if (state?.skillList != dealtFrom) Select(state);
        cardRow.SetActive(unit is not null);
        moreBtn.SetActive(skills.Count > cards.Count);
        idle.SetActive(unit is null);

        var battle = BattleManage.GetInstance();
        idleText.Value = LanguageManager.Get(WhyNoneIsSelected(battle));
        hero.Show(unit is null ? ActingOrShownHero(battle) : HeroSelectedManage.GetInstance().Friend);
    }

    private static string WhyNoneIsSelected(BattleManage? battle)
    {
        var data = BattleData.GetInstance();
        if (battle?.battleOperationMode == EBattleOperationMode.AUTOMATIC_MODE)
            return data.HasUnionSkills ? "hudFightsAloneUnions" : "hudFightsAlone";
        if (!AreOnlyOthersLeft(battle)) return "hudWaitsForBeat";

        // The units of a partner who has gone fight by themselves.
        return data.questData is BattlePVPQuestData { friendPVPData.isEscape: true } ? "hudFightsAlone" : "hudPartnerFights";
    }

    private static bool AreOnlyOthersLeft(BattleManage? battle)
    {
        var doesPartnerFight = false;
        foreach (var ally in battle?.battleContext.frendTroops ?? [])
        {
            if (ally.IsDefeated) continue;
            if (BattleManage.IsLed(ally)) return false;
            doesPartnerFight = true;
        }

        return doesPartnerFight;
    }

    private BattleHero? ActingOrShownHero(BattleManage? battle)
    {
        if (battle?.battleShow?.Current?.Attacker is BattleHero { IsFriend: true } acting) return acting;
        return hero.Unit != null ? hero.Unit : battle?.friendTroops.GetHeros()[0];
    }

    // Passive skills come last, and only as many as still fit on the first page.
    private void Select(SkillStateDate? state)
    {
        var all = state?.skillList ?? [];
        skills = all.FindAll(skill => skill.mSkillData is not MPassiveSkill);
        skills.AddRange(all.Where(skill => skill.mSkillData is MPassiveSkill).Take(cards.Count - skills.Count));
        unit = state?.unitLogic;
        dealtFrom = state?.skillList;
        firstShown = 0;
        DealCards();
    }

    private void DealCards()
    {
        if (unit is null) return;
        foreach (var (index, card) in cards.Index()) card.Show(unit, skills.ElementAtOrDefault(firstShown + index));
    }
}
