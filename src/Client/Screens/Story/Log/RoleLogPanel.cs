namespace Yorunami.Client;

/// <summary>The story log's tab for people. It shows everybody whom the player has met, and the profile of one of them.</summary>
public sealed class RoleLogPanel : Component
{
    private const float FigureFadeSeconds = 0.15f;

    [Wired] public SceneObject content = null!, profile = null!, emptyNote = null!;
    [Wired] public GameImage imageFace = null!, imageBody = null!, meetingPicture = null!;
    [Wired] public AlphaGroup figure = null!;
    [Wired] public Image element = null!;

    /// <summary>The picture of a sound wave, which fills while the voice sample plays.</summary>
    [Wired] public Image heard = null!;

    [Wired] public Text textName = null!, textNameEn = null!, textDescription = null!;

    /// <summary>The name of the person's voice actor.</summary>
    [Wired] public Text textAkiraName = null!;

    [Wired] public Text title = null!, meetingNumber = null!, meetingTitle = null!;
    [Wired] public Button btnSound = null!;

    private string oldSoundName = "";

    public List<RoleItem> roleItemsList { get; } = [];

    /// <summary>The person whose profile is shown, or null.</summary>
    public MNpcRole? data { get; private set; }

    public void open()
    {
        // Removes the listener of an earlier call, so that no voice is played twice.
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

        // A person counts as met when the player has reached their quest, or seen the opening of their first chapter.
        var met = MasterDataManage.All<MNpcRole>()
            .Where(role => StoryProgress.isCompleted(role) || StoryProgress.isChapterClicked(role));
        foreach (var role in met) addRole(role);
        if (roleItemsList is [var first, ..]) Select(first.data);
        emptyNote.SetActive(roleItemsList.Count == 0);
    }

    private void addRole(MNpcRole role)
    {
        // A person can have several records, as their story goes on. The latest one counts.
        if (roleItemsList.Find(row => row.data.name == role.name) is { } known)
        {
            if (role.id > known.data.id) known.data = role;
            return;
        }

        var item = ResoucesManage.LoadPrefab<RoleItem>(PrefabPaths.STORY_ROLE_HEAD_PATH, content)!;
        item.setData(role);
        item.Tapped.Add(onRoleItemClick);
        roleItemsList.Add(item);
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
        textName.Value = role.name;
        textNameEn.Value = role.en_name;
        textAkiraName.Value = role.seiyuu_name;
        title.Value = role.title;
        textDescription.Value = role.description.Replace(@"\n", "\n");
        element.Sprite = Resources.Find<Sprite>(role.mark);
        ShowMeeting(role);
        FillSoundWave(sampleSeconds: 0);
    }

    private void ShowFigure(MNpcRole role)
    {
        UIIconFactory.GetRoleImage(role.image_resource_name, ERoleImageType.body, imageBody);
        imageBody.SetNativeSize();
        UIIconFactory.GetRoleImage(role.image_resource_name, ERoleImageType.face, imageFace);
        imageFace.SetNativeSize();
        figure.Alpha = 0;
        figure.TweenAlpha(1, FigureFadeSeconds);
    }

    private void ShowMeeting(MNpcRole role)
    {
        var section = role.metQuestIndex > 0 ? SectionItem.NumberOf(role.metQuestIndex) : LanguageManager.Get("storyLogPrologue");
        meetingNumber.Value = role.metChapterId > 0 ? $"{ChapterItem.NumberOf(role.metChapterId)} {section}" : "";
        meetingTitle.Value = role.metTitle;
        meetingPicture.ResetSprite(StoryLogControl.StillsAtlas, "met-" + role.metPlace, hasDefault: false);
    }

    private void onSoundClick()
    {
        if (data is null) return;
        var sound = SoundControll.GetInstance();
        if (oldSoundName != "") sound.DeleteFromPlayinglist(oldSoundName);

        var name = data.sound_resource_name;
        oldSoundName = name;
        sound.CreateSound(name);
        var sample = sound.playingList.GetValueOrDefault(name)?.audioSource.clip;
        FillSoundWave(sample?.Length ?? 0);
    }

    private void FillSoundWave(float sampleSeconds)
    {
        Tween.KillAllOf(heard);
        heard.Fill = 0;
        if (sampleSeconds > 0) heard.TweenFill(1, sampleSeconds).Eased(Ease.Linear).Unscaled();
    }
}
