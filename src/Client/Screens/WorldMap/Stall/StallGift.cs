namespace Yorunami.Client;

/// <summary>The picture of the stall and its cook, which is shown behind the box with the gift.</summary>
public sealed class StallGift : Component
{
    private const float BoxX = 276, FadeSeconds = 0.2f;

    [Wired] public AlphaGroup fader = null!;
    [Wired] public FigureStand cook = null!;
    [Wired] public Text time = null!;
    [Wired] public Image street = null!;

    private Text? countdown;

    /// <param name="nextGift">The text on the map with the time until the next gift, which is shown here too.</param>
    public void Present(GaybarData gift, Text nextGift)
    {
        countdown = nextGift;
        street.Sprite = Resources.Find<Sprite>("bg/" + StallStreet.AtThisHour());
        Owner.SetActive(true);
        Tween.Number(this, 0, 1, FadeSeconds, alpha => fader.Alpha = alpha);
        cook.Show(MasterDataManage.GetMasterData<MEnemy>(gift.enemyId)?.structureData);
        UiSound.Play("_09_Reward");
        var box = Offers.Notice(LanguageManager.Get("huodelelaizideliwu", gift.roleName), Leave);
        box.type = MessageBoxType.itemSingleButton;
        box.item = gift.item;
        box.title = LanguageManager.Get("mapStallGift");
        box.shiftX = BoxX;
        box.Show();
    }

    protected override void OnLateFrame() => time.Value = countdown?.Value ?? "";

    private void Leave() => fader.TweenAlpha(0, FadeSeconds).OnComplete(() => Owner.SetActive(false));
}
