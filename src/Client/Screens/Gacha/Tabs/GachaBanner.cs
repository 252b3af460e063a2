namespace Yorunami.Client;

/// <summary>A gacha's banner. There is one picture for each of its featured units.</summary>
public sealed class GachaBanner : GameImage
{
    public void Show(MGacha? gacha, int index)
    {
        Owner.SetActive(gacha is { url.Length: > 0 });
        if (gacha is { url: [_, ..] names })
            ResetSprite(UIIconFactory.GACHA_BANNER_ATLAS, names[Math.Min(index, names.Length - 1)]);
        else Log.Warning("<color=red>gachaData.url = null!!!</color>");
    }
}
