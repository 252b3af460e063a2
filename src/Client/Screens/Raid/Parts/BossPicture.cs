namespace Yorunami.Client;

/// <summary>A boss, alive, in the light of its element; on the monitors also before its place.</summary>
public sealed class BossPicture : Component
{
    [Wired] public FigureStand stand = null!;
    [Wired] public Image glow = null!;
    public GameImage? place;

    public void Show(MRaidBoss boss)
    {
        place?.ResetSprite(UIIconFactory.CHAPTER_ICON_ATLAS, boss.boss_splash_img);
        glow.Color = ((EElementalType)boss.mEnemy.mElementalId).Tones.Main.WithAlpha(glow.Color.A);
        if (stand.Shown != boss.mEnemy.structureData) stand.Show(null);
        stand.Show(boss.mEnemy.structureData);
    }
}
