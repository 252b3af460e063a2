namespace Yorunami.Client;

public sealed partial class ArenaStandbyUI
{
    private const float ClassUpDelay = 1.5f, ShrinkSeconds = 0.8f, FadeSeconds = 1, OldEmblemScale = 2;

    [Wired] public ArenaExpBar arenaExpBar = null!;
    [Wired] public Text ptSYTxt = null!, classTxt = null!, nextLvTitleTxt = null!;
    [Wired] public GameImage nowClassIcon = null!, nextClassIcon = null!;

    /// <summary>
    /// The emblems of the player's old class and of the class after it. They shrink and fade when the player rises. Despite the
    /// names, <see cref="AmUpLevelImg"/> has the old class.
    /// </summary>
    [Wired] public GameImage AmUpLevelImg = null!, AmNowLevelImg = null!;

    [Wired] public SceneObject levelUpAm = null!;
    [Wired] public ArenaLevelUpEffect levelUpEffect = null!;

    /// <summary>Whether the player's rise to a new class has been shown, or is about to be.</summary>
    public bool isLevelUp { get; private set; }

    private static ArenaPlayerData Standing => DataManage.Player.arenaData;

    private void PlayerRankUpAnimation()
    {
        var before = Store.StartAPD ?? Standing;
        ShowArenaClassIcon();
        ShowArenaExp(before);

        // Every fight brings a new record. If it is still the same one, there is nothing new to show.
        if (before == Standing) return;
        arenaExpBar.ShowAnimation(ptSYTxt);
        if (before.arenaClass < Standing.arenaClass && !isLevelUp) PrepareClassUp(before.arenaClass);
    }

    private void ShowArenaClassIcon()
    {
        var next = MasterDataManage.GetMasterData<MArenaClass>(Standing.arenaClass + 1);
        UIIconFactory.GetArenaClassIcon(Standing.arenaClass, nowClassIcon, nextClassIcon);
        nextClassIcon.Enabled = next is not null;
        classTxt.Value = Standing.ClassName;
        nextLvTitleTxt.Value =
            next is null ? LanguageManager.Get("arenaTopClass") : $"{LanguageManager.Get("xiayijibie")} {next.description}";
    }

    private void ShowArenaExp(ArenaPlayerData record)
    {
        arenaExpBar.isPlayerNumAm = false; // The points stop counting up.
        arenaExpBar.SetValue(record.classExp, record.maxExp);
        ptSYTxt.Value = ArenaExpBar.Label(record.classExp, record.maxExp);
    }

    private void PrepareClassUp(int oldClass)
    {
        isLevelUp = true;
        UIIconFactory.GetArenaClassIcon(oldClass, AmUpLevelImg, AmNowLevelImg);
        ResetPram();
        Delay(PlayerLvScaleAm, ClassUpDelay);
    }

    private void PlayerLvScaleAm()
    {
        levelUpAm.SetActive(true);
        levelUpEffect.Play(Standing);
        foreach (var newEmblem in (Image[])[nowClassIcon, nextClassIcon]) newEmblem.TweenAlpha(0, FadeSeconds).From();
        foreach (var oldEmblem in (Image[])[AmUpLevelImg, AmNowLevelImg])
        {
            oldEmblem.Transform.TweenScale(OldEmblemScale, ShrinkSeconds).From();
            oldEmblem.TweenAlpha(0, FadeSeconds).OnComplete(() => levelUpAm.SetActive(false));
        }
    }

    private void ResetPram()
    {
        foreach (var oldEmblem in (Image[])[AmUpLevelImg, AmNowLevelImg]) oldEmblem.Transform.LocalScale = Vector3.One;
        foreach (var image in (Image[])[AmUpLevelImg, AmNowLevelImg, nowClassIcon, nextClassIcon]) image.Color = Color.White;
    }
}
