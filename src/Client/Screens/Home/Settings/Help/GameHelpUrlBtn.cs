namespace Yorunami.Client;

/// <summary>Opens one page of the help, in the game or in the browser.</summary>
public sealed class GameHelpUrlBtn : Component
{
    [Wired] public Text labelTxt = null!;
    [Wired] public SceneObject inside = null!, outside = null!;
    [Wired] public Image station = null!, onward = null!;

    public MGameHelp? data { get; private set; }

    public void SetData(MGameHelp page, Color line, bool endsRow)
    {
        (station.Color, onward.Color, onward.Enabled) = (line, line, !endsRow);
        (data, labelTxt.Value) = (page, page.btnLabel);
        inside.SetActive(!page.isOuterJoins);
        outside.SetActive(page.isOuterJoins);
    }

    public void OnOpenUrl()
    {
        if (data is null or { url: "" }) return;
        UiSound.Tap();
        if (data.isOuterJoins) Device.OpenAddress(ServiceConfigUtil.PageUrl(data.url));
        else CommonWebView.OpenInside(null)?.SetLocalUrl(data.url);
    }
}
