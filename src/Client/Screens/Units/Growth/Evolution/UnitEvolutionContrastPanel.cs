namespace Yorunami.Client;

/// <summary>
/// Shows what an evolution brings: whether the unit's stats rise and, if there is one, the skill that is new or gets better.
/// </summary>
public sealed class UnitEvolutionContrastPanel : Component
{
    [Wired] public SceneObject skillSection = null!, arrow = null!;
    [Wired] public SkillItem nowSkill = null!, nextSkill = null!;

    /// <summary>The texts that say whether a skill is new or better, what it does, and whether the stats rise.</summary>
    [Wired] public Text msgTxt00 = null!, gist = null!, statsTxt = null!;

    /// <summary>The line about the stats. If no skill changes, it moves up to <see cref="upY"/>.</summary>
    [Wired] public Transform msgTxt01 = null!;

    public float upY = 30;

    // The place that the template gives the line about the stats. It is null until the line is first shown.
    private Vector3? downMsgPos;

    public bool isSkillChange { get; private set; }

    public void SetData(UserUnitData? value)
    {
        ClearAll();
        if (value?.mUnitData is { } now) Compare(now, MasterDataManage.Require<MUnit>(now.mUnitIdAfterEvolution));
    }

    public void Compare(MUnit now, MUnit nextData)
    {
        // The panel has room for only one skill. If both change, it shows skill C.
        isSkillChange = ShowSkill(now.skillC, nextData.skillC) || ShowSkill(now.skillA, nextData.skillA);

        statsTxt.Value = LanguageManager.Get(nextData.StarLevel > now.StarLevel ? "growthStatsRise" : "growthStatsStay");
        ShowMsg();
    }

    public void ClearAll()
    {
        isSkillChange = false;
        skillSection.SetActive(false);
        msgTxt01.Owner.SetActive(false);
    }

    private static void Show(SkillItem card, MSkillData? skill)
    {
        card.Owner.SetActive(skill is not null);
        card.SetData(skill);
        var wait = (skill as MActiveSkill)?.waitTime;
        card.SetSkillCD(now: wait ?? 0, max: wait ?? 0);
        var caption = card.Get<SkillCaption>()!;
        caption.title?.Value = skill?.name ?? "";
        caption.summary?.Value = wait is { } seconds ? LanguageManager.Get("growthCooldown", MathF.Round(seconds)) : "";
    }

    // Shows a skill if the evolution brings or changes it. Returns whether the skill is shown.
    private bool ShowSkill(MSkillData? now, MSkillData? next)
    {
        if (next is null || now?.id == next.id) return false;

        var isLearned = now is null;
        msgTxt00.Value = LanguageManager.Get(isLearned ? "xuedejinen" : "junenjinghua");

        // A new skill stands alone, in the first card.
        Show(nowSkill, now ?? next);
        Show(nextSkill, isLearned ? null : next);
        arrow.SetActive(!isLearned);
        gist.Value = SkillCaption.SummaryOf(next);
        return true;
    }

    private void ShowMsg()
    {
        downMsgPos ??= msgTxt01.LocalPosition;
        var down = downMsgPos.Value;
        skillSection.SetActive(isSkillChange);
        msgTxt01.Owner.SetActive(true);
        msgTxt01.LocalPosition = isSkillChange ? down : down with { Y = upY };
    }
}
