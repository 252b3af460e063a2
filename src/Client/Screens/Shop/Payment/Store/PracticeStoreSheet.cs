namespace Yorunami.Client;

/// <summary>The dialog in which the practice store asks whether to buy. It lies above all message boxes of the game.</summary>
public sealed class PracticeStoreSheet : PopupView
{
    [Wired] public WareCard card = null!;
    [Wired] public Text price = null!;

    private Action<StoreChoice>? answer;

    /// <summary>Opens the dialog for a product. Returns false if that isn't possible.</summary>
    /// <param name="answer">
    /// Called once with the player's choice. If the dialog is removed without one, that counts as a cancellation.
    /// </param>
    public static bool Ask(string productId, Action<StoreChoice> answer)
    {
        if (Ware.Of(productId) is not { } ware) return false;

        var sheet = InstantiateController.GetInstance()
            .InstantiateStackView<PracticeStoreSheet>(PrefabPaths.PRACTICE_STORE_PATH, parent: SceneConstant.systemDlgCont);
        if (sheet == null) return false;

        sheet.card.Show(ware);
        sheet.price.Value = ware.Price.Text;
        sheet.cancelSound = false;
        sheet.Open();

        // Only now, since opening may switch the sheet off for a moment, and that would count as a cancellation.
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
