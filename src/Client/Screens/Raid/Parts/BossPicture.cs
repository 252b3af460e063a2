namespace Yorunami.Client;

/// <summary>Shows the figure of a raid boss in the light of its element.</summary>
public sealed class BossPicture : Component
{
    [Wired] public FigureStand stand = null!;
    [Wired] public Image glow = null!;

    /// <summary>The background, or null where only the figure is shown.</summary>
    public GameImage? place;

    public void Show(MRaidBoss boss)
    {
        place?.ResetSprite(UIIconFactory.CHAPTER_ICON_ATLAS, boss.boss_splash_img);
        glow.Color = ((EElementalType)boss.mEnemy.mElementalId).Tones.Main.WithAlpha(glow.Color.A);

        // Otherwise the previous boss would be seen until the figure of this one is ready.
        if (stand.Shown != boss.mEnemy.structureData) stand.Show(null);
        stand.Show(boss.mEnemy.structureData);
    }
}
