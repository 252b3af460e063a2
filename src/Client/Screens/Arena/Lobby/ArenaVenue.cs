namespace Yorunami.Client;

/// <summary>Each class of the arena has its place in the city, from a corner at the station up to the tower's roof.</summary>
public sealed class ArenaVenue : Component
{
    /// <summary>By class: the street, the park's stage, the live house, the hall, the open air, arena, stadium and dome.</summary>
    private static readonly string[] Stages = ["B03", "B01", "B04", "A01", "B02", "A01", "B05", "B06"];

    /// <summary>The light in which bands play where the stage is drawn by day.</summary>
    private static readonly Color Evening = Color.FromRgb(0xC79AD0);

    private static readonly string[] DrawnByDay = ["B01", "B05"];

    [Wired] public StagePicture picture = null!;

    protected override void OnEnabled()
    {
        var stage = Stages[Math.Clamp(DataManage.Player.arenaData.arenaClass, 1, Stages.Length) - 1];
        picture.Color = DrawnByDay.Contains(stage) ? Evening : Color.White;
        picture.Art = ResoucesManage.Load<StageArt>($"Maps/{stage}/{stage}_Map");
    }
}
