/*
 * Ties each help button to a fixed row number from PageLink; a click passes that number through
 * openWebView to CommonWebView, which looks up the address and opens the page.
 */
namespace Yorunami.Client;

/// <summary>The buttons for the six main topics of the help.</summary>
public sealed class SettingHelpControl : Component
{
    [Wired] public Button btnUnit = null!, btnBattle = null!, btnJointSkill = null!;
    [Wired] public Button btnStory = null!, btnDungeons = null!, btnBooster = null!;

    protected override void OnCreated()
    {
        btnUnit.Clicked.Add(onBtnUnitClick);
        btnBattle.Clicked.Add(onBtnBattleClick);
        btnJointSkill.Clicked.Add(onBtnJointSkillClick);
        btnStory.Clicked.Add(onBtnStoryClick);
        btnDungeons.Clicked.Add(onBtnDungeonsClick);
        btnBooster.Clicked.Add(onBtnBoosterClick);
    }

    private static void onBtnUnitClick() => openWebView(PageLink.Units);

    private static void onBtnBattleClick() => openWebView(PageLink.Battle);

    private static void onBtnJointSkillClick() => openWebView(PageLink.UnionSkills);

    private static void onBtnStoryClick() => openWebView(PageLink.Story);

    private static void onBtnDungeonsClick() => openWebView(PageLink.Dungeons);

    private static void onBtnBoosterClick() => openWebView(PageLink.Discs);

    /// <summary>
    /// OpenLink plays the tap sound itself, so the click handlers add none. With no title key
    /// given, the "pageTitle" text stands in when a page has no title.
    /// </summary>
    private static void openWebView(int link) => CommonWebView.OpenLink(link);
}
