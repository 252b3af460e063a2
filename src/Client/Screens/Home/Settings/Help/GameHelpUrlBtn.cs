namespace Yorunami.Client;

/// <summary>
/// A button that opens a page of the help, in the game or in the browser. It looks like a station on a route map.
/// </summary>
public sealed class GameHelpUrlBtn : Component
{
    [Wired] public Text labelTxt = null!;
    [Wired] public SceneObject inside = null!, outside = null!;
    [Wired] public Image station = null!, onward = null!;

    public MGameHelp? data { get; private set; }

    /// <param name="endsRow">Whether no other button follows in the same row.</param>
    public void SetData(MGameHelp page, Color line, bool endsRow)
    {
        data = page;
        labelTxt.Value = page.btnLabel;
        station.Color = line;
        onward.Color = line;
        onward.Enabled = !endsRow;
        inside.SetActive(!page.isOuterJoins);
        outside.SetActive(page.isOuterJoins);
    }

    public void OnOpenUrl()
    {
        if (data is null or { url: "" }) return;
        UiSound.Tap();
        if (data.isOuterJoins) Device.OpenAddress(ServiceConfigUtil.PageUrl(data.url));
        else CommonWebView.AddView()?.SetLocalUrl(data.url);
    }
}
