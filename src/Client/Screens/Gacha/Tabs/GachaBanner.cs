namespace Yorunami.Client;

/// <summary>The banner of a gacha, which has a picture for each featured unit.</summary>
public sealed class GachaBanner : GameImage
{
    /// <param name="index">The index of the featured unit. If it has no picture, the last picture is shown.</param>
    public void Show(MGacha? gacha, int index)
    {
        var pictures = gacha?.url ?? [];
        Owner.SetActive(pictures.Length > 0);
        if (pictures.Length == 0)
            Log.Warning("<color=red>gachaData.url = null!!!</color>");
        else
            ResetSprite(UIIconFactory.GACHA_BANNER_ATLAS, pictures[Math.Min(index, pictures.Length - 1)]);
    }
}
