namespace Yorunami.Client;

/// <summary>Shows all arena classes as the rungs of a ladder, which is lit up to the player's own class.</summary>
public sealed class ArenaClassLadder : Component
{
    private const float OwnScale = 1.25f;

    [Wired] public List<SceneObject> rungs = [];

    /// <summary>The lines from each rung to the next.</summary>
    [Wired] public List<Image> ways = [];

    protected override void OnEnabled()
    {
        var own = DataManage.Player.arenaData.arenaClass;
        foreach (var (index, rung) in rungs.Index()) Show(rung, index + 1, isOwn: index + 1 == own);
        foreach (var (index, way) in ways.Index())
        {
            var isLit = index + 1 < own;
            way.Color = isLit ? Palette.Gold : Palette.Lilac.WithAlpha(0.5f);
        }
    }

    private static void Show(SceneObject rung, int arenaClass, bool isOwn)
    {
        var label = GameUtilTool.FindCom<Text>(rung, "label")!;
        label.Value = MasterDataManage.GetMasterData<MArenaClass>(arenaClass)?.description ?? "";
        label.Color = isOwn ? Palette.White : Palette.GlassMinor;
        UIIconFactory.GetArenaClassIcon(arenaClass, GameUtilTool.FindCom<GameImage>(rung, "emblem")!);
        rung.Find("halo")!.SetActive(isOwn);
        rung.Transform.LocalScale = new Vector3(isOwn ? OwnScale : 1);
    }
}
