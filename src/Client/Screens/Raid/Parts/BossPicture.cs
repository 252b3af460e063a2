namespace Yorunami.Client;

/// <summary>Shows the figure of a raid boss in the light of its element. On a monitor it also has a background.</summary>
public sealed class BossPicture : Component
{
    [Wired] public FigureStand stand = null!;
    [Wired] public Image glow = null!;
    public GameImage? place;

    public void Show(MRaidBoss boss)
    {
        place?.ResetSprite(UIIconFactory.CHAPTER_ICON_ATLAS, boss.boss_splash_img);
        glow.Color = ((EElementalType)boss.mEnemy.mElementalId).Tones.Main.WithAlpha(glow.Color.A);

        // Otherwise the boss before would stay until this one has been painted.
        if (stand.Shown != boss.mEnemy.structureData) stand.Show(null);
        stand.Show(boss.mEnemy.structureData);
    }
}
