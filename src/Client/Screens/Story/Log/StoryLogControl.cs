/*
 * Runs the story log screen around two panels, of which one is visible at a time. Opening shows
 * the scenes tab, calls open on both panels and starts the music. The tab buttons only switch what
 * is visible, and don't open a panel again. Closing takes the listener off the voice button, and
 * the music is removed once the screen has closed.
 */
namespace Yorunami.Client;

/// <summary>
/// The story log, a screen with two tabs: one for the scenes that the player can see again, and one for the people whom they have
/// met.
/// </summary>
public sealed class StoryLogControl : ScreenView
{
    public const string StillsAtlas = "StoryStills";

    private const string Music = "02_STORY_ZUKAN";

    [Wired] public SceneObject chat = null!;
    [Wired] public Button btnStory = null!, btnRole = null!, btnClose = null!;
    [Wired] public StoryLogPanel storyLog = null!;
    [Wired] public RoleLogPanel roleLog = null!;
    [Wired] public SceneObject selectStory = null!, selectRole = null!;

    public void onStoryBtnClick() => ChooseTab(showsRoles: false);

    public void onRoleBtnClick() => ChooseTab(showsRoles: true);

    protected override void OnAwake()
    {
        btnStory.Clicked.Add(onStoryBtnClick);
        btnRole.Clicked.Add(onRoleBtnClick);
        btnClose.Clicked.Add(Close);
        base.OnAwake();
    }

    protected override void OnOpening()
    {
        ChatManager.GetInstance().ShoworHideMiniChat(chat, show: true);
        ShowTab(showsRoles: false);
        storyLog.open();
        roleLog.open();
        UiSound.Play(Music);
    }

    protected override void OnClosing() => roleLog.close();

    protected override void OnClosed() => SoundControll.GetInstance().DeleteFromPlayinglist(Music);

    private void ChooseTab(bool showsRoles)
    {
        ShowTab(showsRoles);
        UiSound.Select();
    }

    /// <summary>
    /// Makes no sound itself, so that OnOpening can show the first tab silently. ChooseTab adds the
    /// sound for a tap.
    /// </summary>
    private void ShowTab(bool showsRoles)
    {
        storyLog.Owner.SetActive(!showsRoles);
        selectStory.SetActive(!showsRoles);
        roleLog.Owner.SetActive(showsRoles);
        selectRole.SetActive(showsRoles);
    }
}
