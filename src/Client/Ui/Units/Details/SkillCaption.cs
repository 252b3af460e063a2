namespace Yorunami.Client;

/// <summary>The words that go with a skill's icon in a unit's skill bar. Each of them may be left out.</summary>
public sealed class SkillCaption : Component
{
    public Text? title, summary, kind;

    /// <summary>Shown while the slot is empty.</summary>
    public SceneObject? vacancy;

    /// <summary>What the skill does, without the kind that some descriptions begin with.</summary>
    public static string SummaryOf(MSkillData? skill) => skill?.description.Split('：', 2)[^1] ?? "";

    public void Show(MSkillData? skill, string kindKey)
    {
        title?.Value = skill?.name ?? "";
        summary?.Value = SummaryOf(skill);
        kind?.Value = LanguageManager.Get(kindKey);
        vacancy?.SetActive(skill is null);
    }
}
