namespace Yorunami.Client;

/// <summary>Each class of the arena has its place in the city, from the street up to the tower's roof, in the light in which
/// bands play there.</summary>
public sealed class ArenaVenue : Component
{
    private static readonly Color Dusk = Color.FromRgb(0xC79AD0);

    /// <summary>By class: the street, the park's stage, the live house, the hall, the open air, arena, stadium and dome.</summary>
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
