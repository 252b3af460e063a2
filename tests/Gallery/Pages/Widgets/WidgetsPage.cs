namespace Yorunami.Gallery;

/// <summary>Shows the controls of the kit in all their states.</summary>
internal sealed class WidgetsPage : SheetPage
{
    protected override void Fill(SceneObject sheet)
    {
        sheet.Find("typing")!.Get<InputField>()!.Focus();
        sheet.Find("open")!.Get<UIDropdown>()!.OpenOrCloseListEvent();
        var choice = sheet.Find("open")!.Get<UIDropdown>()!.childBtnList[1];
        choice.OnMouseMoveIn();
        sheet.Find("percent")!.Get<FillAmountBar>()!.SetValue(0.6234f);
    }
}
