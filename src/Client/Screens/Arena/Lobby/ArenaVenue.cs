namespace Yorunami.Client;

/// <summary>Shows the stage on which the bands of the player's arena class play.</summary>
public sealed class ArenaVenue : Component
{
    private static readonly Color Dusk = Color.FromRgb(0xC79AD0);

    // The street, the park, the live house, the hall, the open air, the arena, the stadium and the dome.
    private static readonly (string Stage, Color Light)[] Venues =
    [
        ("B04", Color.White), ("B01", Dusk), ("A01", Color.FromRgb(0xFFA8C0)), ("A01", Color.FromRgb(0xFFDCA8)),
        ("B02", Color.White), ("A01", Color.White), ("B05", Dusk), ("B06", Color.White),
    ];

    [Wired] public StagePicture picture = null!;

    protected override void OnEnabled()
    {
        var (stage, light) = Venues[Math.Clamp(DataManage.Player.arenaData.arenaClass, 1, Venues.Length) - 1];
        picture.Color = light;
        picture.Art = ResoucesManage.Load<StageArt>($"Maps/{stage}/{stage}_Map");
    }
}
