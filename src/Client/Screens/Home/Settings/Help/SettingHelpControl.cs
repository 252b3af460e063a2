namespace Yorunami.Client;

/// <summary>The six main topics of the help, below the quick guide.</summary>
public sealed class SettingHelpControl : Component
{
    [Wired] public Button btnUnit = null!, btnBattle = null!, btnJointSkill = null!;
    [Wired] public Button btnStory = null!, btnDungeons = null!, btnBooster = null!;

    protected override void OnCreated()
    {
        openWebView(btnUnit, PageLink.Units);
        openWebView(btnBattle, PageLink.Battle);
        openWebView(btnJointSkill, PageLink.UnionSkills);
        openWebView(btnStory, PageLink.Story);
        openWebView(btnDungeons, PageLink.Dungeons);
        openWebView(btnBooster, PageLink.Discs);
    }

    private static void openWebView(Button topic, int link) => topic.Clicked.Add(() => CommonWebView.OpenLink(link));
}
