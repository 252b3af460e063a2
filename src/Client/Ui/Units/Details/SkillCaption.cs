namespace Yorunami.Client;

/// <summary>The texts beside a skill's icon. A template can leave out any of them.</summary>
public sealed class SkillCaption : Component
{
    public Text? title, summary, kind;
    public SceneObject? vacancy;

    /// <summary>The skill's description. Some start with the kind of the skill and a colon; that is left out.</summary>
    public static string SummaryOf(MSkillData? skill) => skill?.description.Split('：', 2)[^1] ?? "";

    public void Show(MSkillData? skill, string kindKey)
    {
        title?.Value = skill?.name ?? "";
        summary?.Value = SummaryOf(skill);
        kind?.Value = LanguageManager.Get(kindKey);
        vacancy?.SetActive(skill is null);
    }
}
