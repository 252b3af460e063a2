namespace Yorunami.Client;

/// <summary>
/// The panel with the player's phrases, which can be sent by taps. While there is room, an empty slot follows the phrases.
/// </summary>
public sealed class SettingTextControl : Component
{
    public const int MAX_ITEM = 10;

    [Wired] public SceneObject textitemsArea = null!;

    public List<SettingTextIetmControl> textItemsList { get; } = [];

    private static List<string> DefaultPhrases =>
    [
        LanguageManager.Get("nihao"), LanguageManager.Get("baituole"), LanguageManager.Get("xiexie"),
        LanguageManager.Get("gongxi"), LanguageManager.Get("shenqinghaoyoukeyibu"),
    ];

    public void initItem()
    {
        var phrases = Cookies.GetInstance().GetSettingTextList();
        if (phrases is null or []) phrases = DefaultPhrases;
        phrases.ForEach(addTextItem);
    }

    public void addTextItem(string text)
    {
        if (textItemsList.Count >= MAX_ITEM) return;
        var slot = ResoucesManage.LoadPrefab<SettingTextIetmControl>(PrefabPaths.CHAT_TEXT_ITEM_PATH, textitemsArea)!;
        textItemsList.Add(slot);
        slot.setIndex(textItemsList.Count);
        slot.setText(text);
        slot.btn.Clicked.Add(() => onSelect(slot));
        slot.inputText.EditEnded.Add(_ => CheckEmptyTextItem());
    }

    public void CheckEmptyTextItem()
    {
        removeNeedlessItems();
        if (!hasEmptyTextItem()) addTextItem("");
    }

    /// <summary>Removes the empty slots. Then numbers the others anew, and stores their phrases under these numbers.</summary>
    public void removeNeedlessItems()
    {
        var slotsBefore = textItemsList.Count;
        for (var position = slotsBefore - 1; position >= 0; position--)
            if (textItemsList[position].inputText.Text == "") removeTextItem(position);
        foreach (var (position, slot) in textItemsList.Index()) slot.setIndex(position + 1);

        // The numbers that are no longer in use are stored as empty. Otherwise their phrases would come back at the next start.
        for (var position = 0; position < slotsBefore; position++)
            Cookies.GetInstance().SaveSettingText(position + 1, textItemsList.ElementAtOrDefault(position)?.inputText.Text ?? "");
    }

    public bool hasEmptyTextItem() => textItemsList.Exists(slot => slot.inputText.Text == "");

    public bool removeTextItem(int position)
    {
        if (textItemsList.ElementAtOrDefault(position) is not { } slot) return false;
        textItemsList.RemoveAt(position);
        slot.inputText.EditEnded.RemoveAll();
        slot.Owner.Destroy();
        return true;
    }

    /// <summary>The chosen slot selects itself.</summary>
    public void onSelect(SettingTextIetmControl chosen)
    {
        foreach (var slot in textItemsList.Where(slot => slot != chosen)) slot.isSelect = false;
    }

    protected override void OnEnabled()
    {
        // The slots are made once, when the open chat window first shows this panel.
        if (textItemsList.Count > 0 || ChatControl.instance is null) return;
        initItem();
        CheckEmptyTextItem();
    }
}
