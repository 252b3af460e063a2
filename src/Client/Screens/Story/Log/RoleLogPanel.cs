namespace Yorunami.Client;

/// <summary>The people who have been met, and the profile of the chosen one.</summary>
public sealed class RoleLogPanel : Component
{
    private const float FigureFadeSeconds = 0.15f;

    [Wired] public SceneObject content = null!, profile = null!, emptyNote = null!;
    [Wired] public GameImage imageFace = null!, imageBody = null!, meetingPicture = null!;
    [Wired] public AlphaGroup figure = null!;
    [Wired] public Image element = null!, heard = null!;
    [Wired] public Text textName = null!, textNameEn = null!, textAkiraName = null!, textDescription = null!;
    [Wired] public Text title = null!, meetingNumber = null!, meetingTitle = null!;
    [Wired] public Button btnSound = null!;

    private string oldSoundName = "";

    public List<RoleItem> roleItemsList { get; } = [];

    /// <summary>Who is shown.</summary>
    public MNpcRole? data { get; private set; }

    public void open()
    {
        close();
        btnSound.Clicked.Add(onSoundClick);
    }

    public void close() => btnSound.Clicked.RemoveAll();

    protected override void OnStarted()
    {
        setCurInfo(null);
        updateRoleItems();
    }

    private void updateRoleItems()
    {
        roleItemsList.ForEach(row => row.Owner.Destroy());
        roleItemsList.Clear();
        var met = MasterDataManage.All<MNpcRole>()
            .Where(role => StoryProgress.isCompleted(role) || StoryProgress.isChapterClicked(role));
        foreach (var role in met) addRole(role);
        if (roleItemsList is [var first, ..]) Select(first.data);
        emptyNote.SetActive(roleItemsList.Count == 0);
    }

    private void addRole(MNpcRole role)
    {
        if (roleItemsList.Find(row => row.data.name == role.name) is { } known)
        {
            if (role.id > known.data.id) known.data = role;
            return;
        }
        roleItemsList.Add(ResoucesManage.LoadPrefab<RoleItem>(PrefabPaths.STORY_ROLE_HEAD_PATH, content)!);
        roleItemsList[^1].setData(role);
        roleItemsList[^1].Tapped.Add(onRoleItemClick);
    }

    private void onRoleItemClick(MNpcRole role)
    {
        Select(role);
        EngineEventManager.Post(EngineEventType.STORY_LOG_ITEM_ROLE_CLICK, role);
    }

    private void Select(MNpcRole role)
    {
        setCurInfo(role);
        foreach (var row in roleItemsList) row.IsSelected = row.data.id == role.id;
    }

    private void setCurInfo(MNpcRole? role)
    {
        data = role;
        profile.SetActive(role is not null);
        if (role is null) return;
        ShowFigure(role);
        (textName.Value, textNameEn.Value, textAkiraName.Value) = (role.name, role.en_name, role.seiyuu_name);
        (title.Value, textDescription.Value) = (role.title, role.description.Replace(@"\n", "\n"));
        element.Sprite = Resources.Find<Sprite>(role.mark);
        ShowMeeting(role);
        ShowHeard(0);
    }

    private void ShowFigure(MNpcRole role)
    {
        foreach (var (kind, image) in new[] { (ERoleImageType.body, imageBody), (ERoleImageType.face, imageFace) })
        {
            UIIconFactory.GetRoleImage(role.image_resource_name, kind, image);
            image.SetNativeSize();
        }
        figure.Alpha = 0;
        figure.TweenAlpha(1, FigureFadeSeconds);
    }

    private void ShowMeeting(MNpcRole role)
    {
        var chapter = role.metChapterId > 0 ? ChapterItem.NumberOf(role.metChapterId) : "";
        var section = role.metQuestIndex > 0 ? SectionItem.NumberOf(role.metQuestIndex) : LanguageManager.Get("storyLogPrologue");
        meetingNumber.Value = chapter == "" ? "" : $"{chapter} {section}";
        meetingTitle.Value = role.metTitle;
        meetingPicture.ResetSprite(StoryLogControl.StillsAtlas, "met-" + role.metPlace, hasDefault: false);
    }

    private void onSoundClick()
    {
        if (data is null) return;
        var sound = SoundControll.GetInstance();
        if (oldSoundName != "") sound.DeleteFromPlayinglist(oldSoundName);
        sound.CreateSound(oldSoundName = data.sound_resource_name);
        ShowHeard(sound.playingList.GetValueOrDefault(oldSoundName)?.audioSource.clip?.Length ?? 0);
    }

    // The wave colours from left to right for as long as the sample lasts.
    private void ShowHeard(float seconds)
    {
        Tween.KillAllOf(heard);
        heard.Fill = 0;
        if (seconds > 0) heard.TweenFill(1, seconds).Eased(Ease.Linear).Unscaled();
    }
}
