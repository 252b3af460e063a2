namespace Yorunami.Client;

/// <summary>A stamp in the chat's panel. The first tap selects it, and each further one sends it.</summary>
public sealed class StampControl : Component
{
    private const float ChosenScale = 1.3f;

    [Wired] public Button btn = null!;
    [Wired] public Image img = null!, ImgBox = null!;

    public StampInfo stampInfo { get; private set; } = null!;

    private bool IsChosen => ImgBox.Owner.ActiveSelf;

    public static void clearStampBox() => ChatControl.instance?.stampItemsList.ForEach(stamp => stamp.ShowChosen(false));

    public void setInfo(StampInfo info)
    {
        stampInfo = info;
        loadImage();
    }

    public void loadImage() => img.Sprite = ResoucesManage.LoadSprite(stampInfo.path);

    public void onClick()
    {
        if (IsChosen)
        {
            ChatControl.instance?.sendMsgAfterCheck(stampInfo.sign);
        }
        else
        {
            clearStampBox();
            ShowChosen(true);
        }

        UiSound.Select();
    }

    public void ShowChosen(bool isChosen)
    {
        ImgBox.Owner.SetActive(isChosen);

        // A double click mustn't send the stamp twice.
        btn.MergesDoubleClick = isChosen;
        img.Transform.LocalScale = isChosen ? new Vector3(ChosenScale, ChosenScale, 1) : Vector3.One;
    }
}
