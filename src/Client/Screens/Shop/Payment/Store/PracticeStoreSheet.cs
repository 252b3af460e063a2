namespace Yorunami.Client;

/// <summary>The practice store's own sheet, above all of the game's boxes.</summary>
public sealed class PracticeStoreSheet : PopupView
{
    [Wired] public WareCard card = null!;
    [Wired] public Text price = null!;

    private Action<StoreChoice>? answer;

    /// <summary>Says whether the sheet is up. It answers once, also when it is cleared away.</summary>
    public static bool Ask(string productId, Action<StoreChoice> answer)
    {
        if (Ware.Of(productId) is not { } ware) return false;
        var sheet = InstantiateController.GetInstance()
            .InstantiateStackView<PracticeStoreSheet>(PrefabPaths.PRACTICE_STORE_PATH, parent: SceneConstant.systemDlgCont);
        if (sheet == null) return false;
        sheet.card.Show(ware);
        (sheet.price.Value, sheet.cancelSound) = (ware.Price.Text, false);
        sheet.Open();
        sheet.answer = answer;
        return true;
    }

    protected override void OnDisabled() => Answer(StoreChoice.Cancel);

    private void Choose(StoreChoice choice)
    {
        UiSound.Play(choice == StoreChoice.Cancel ? SoundUtilName.CANCEL : "_10_Trade");
        Answer(choice);
        Close();
    }

    private void Answer(StoreChoice choice)
    {
        var waiting = answer;
        answer = null;
        waiting?.Invoke(choice);
    }
}
