/*
 * Draws the controls in immediate mode: OnGui shows one of four screens, chosen by three flags,
 * and a click acts within the same call. The chosen figure and state determine which list of
 * effects is edited, and mCurrentEffectIndex determines the row. The windows change the stored
 * EffectItem objects directly, so there is no step that applies the edits, and "OK" only closes
 * the window. The lists reach the disk only through "Save".
 */
namespace Yorunami.Client;

// The controls. First the user picks eight figures. Then buttons play the states of these figures, such as "Attack". Another
// window shows the effects that belong to one state of one figure. For each effect, the window opens a list of all effects and a
// list of types, from which the user chooses. In the old names, a figure is also called a hero, a unit or a player.
public sealed partial class TestEffect
{
    private const int itemPerPage = 72;
    private const int EffectColumns = 8;

    private const float LineHeight = 25;
    private const float WindowOpacity = 0.6f;

    /// <summary>
    /// The names on the page currentPage. Whoever changes currentPage must call GetCurrentPage too,
    /// because a click is turned into a table index with currentPage.
    /// </summary>
    private List<string> currentIds = [];
    private int currentPage;

    // The row for which an effect or a type is being chosen.
    private int mCurrentEffectIndex = -1;

    private int firstEffectLine;
    /// <summary>
    /// showEffectSetting stays true while one of the other two windows is open, so closing that
    /// window leads back to the settings.
    /// </summary>
    private bool showEffect, showEffectSetting, showEffectType;

    private static float W => Canvas.Size.X;

    private static float H => Canvas.Size.Y;

    private static Rect Window => FromCentre(-400, -225, 800, 450);

    private static Color ChosenTint => new(MathF.Sin((float)Clock.Time), MathF.Cos((float)Clock.Time), 1);

    private static Color Blinking => new(0, MathF.Cos(8 * (float)Clock.Time), MathF.Sin(8 * (float)Clock.Time));

    /// <summary>
    /// Rounds up, so 73 figures need (73 + 71) / 72 = 2 pages. An empty table has 0 pages.
    /// </summary>
    private int maxPage => (mds.Count + itemPerPage - 1) / itemPerPage;

    /// <summary>
    /// Valid only after a "Select" button has set the row, since the index starts at -1. The row
    /// can't move while an effect or a type is being chosen, because "Del" and the state buttons
    /// aren't drawn then.
    /// </summary>
    private EffectItem EditedItem => CurrentItems[mCurrentEffectIndex];

    protected override void OnGui(Gui gui)
    {
        if (showEffectType) GuiEffectType(gui);
        else if (showEffect) GuiEffectList(gui);
        else if (showEffectSetting) GuiSetting(gui);
        else GuiMain(gui);
    }

    /// <summary>
    /// Measures from the middle of the canvas to the control's top left corner. Half the size is
    /// rounded down, so an odd width such as 1281 still gives the whole number 640.
    /// </summary>
    private static Rect FromCentre(float x, float y, float width, float height = LineHeight) =>
        new(MathF.Floor(W / 2) + x, MathF.Floor(H / 2) + y, width, height);

    private static bool TintedButton(Gui gui, Rect place, string caption, Color? tint)
    {
        gui.Color = tint ?? Color.White;
        var isClicked = gui.Button(place, caption);
        // The colour also applies to later controls, so it must be set back here.
        gui.Color = Color.White;
        return isClicked;
    }

    // A text can't contain commas, because they separate the values in the file.
    private static string Field(Gui gui, Rect place, string text) => gui.TextField(place, text).Replace(",", "");

    // Despite the name, this returns nothing: it lists the figures of the current page.
    private void GetCurrentPage() =>
        currentIds = [.. mds.Skip(currentPage * itemPerPage).Take(itemPerPage).Select(structure => structure.name)];

    private void GuiMain(Gui gui)
    {
        if (gui.Button(new Rect(W - 105, H - 40, 100, 30), "CleanHeros")) CleanHeros();
        if (gui.Button(new Rect(W - 105, H - 70, 100, 30), "Save"))
        {
            SavePlayer();
            SaveEffects();
        }
        // Without a chosen figure the window stays shut. Otherwise CurrentItems would create a
        // list under the id Nobody, and its rows would be saved.
        if (gui.Button(new Rect(W - 105, H - 110, 100, 30), "Effect")) showEffectSetting = mCurrentHeroId != Nobody;

        if (placedIndex < MAX_UNIT_COUNT) GuiPicker(gui);
        else GuiPlay(gui);
    }

    private void GuiPicker(Gui gui)
    {
        var clicked = gui.SelectionGrid(new Rect(10, 10, 800, 400), selected: -1, currentIds, columns: 6);
        // The grid counts from 0 within the page: cell 5 of the second page is 1 * 72 + 5 = 77 in
        // mds.
        if (clicked >= 0) CreateHero(currentPage * itemPerPage + clicked);
        if (gui.Button(new Rect(360, 430, 50, 30), "Pre")) TurnPages(-1);
        if (gui.Button(new Rect(420, 430, 50, 30), "Next")) TurnPages(1);

        void TurnPages(int pages)
        {
            // The inner Max is for an empty table: the upper limit would be -1, and Math.Clamp
            // throws if it is below the lower one.
            currentPage = Math.Clamp(currentPage + pages, 0, Math.Max(maxPage - 1, 0));
            GetCurrentPage();
        }
    }

    private void GuiPlay(Gui gui)
    {
        GuiStates(gui, new Rect(10, 10, 80, LineHeight));
        for (var slot = 0; slot < placedIndex; slot++)
        {
            var place = new Rect(W - 205, 10 + LineHeight * slot, 200, LineHeight);
            var isClicked = TintedButton(gui, place, activedUnitStructs[slot].name, slot == mSelectUnitIndex ? ChosenTint : null);
            if (!isClicked) continue;
            // This must come before PlayAnim, which plays the figure at mSelectUnitIndex.
            SelectHero(slot);
            PlayAnim();
        }
    }

    private void GuiStates(Gui gui, Rect first)
    {
        foreach (var (index, state) in animStates.Index())
        {
            var place = first with { Y = first.Y + LineHeight * index };
            var isClicked = TintedButton(gui, place, state, state == mCurrentState ? ChosenTint : null);
            if (!isClicked) continue;
            mCurrentState = state;
            PlayAnim();
        }
    }

    private void GuiSetting(Gui gui)
    {
        gui.Box(Window, "Setting", WindowOpacity);
        gui.Label(FromCentre(-390, -195, 50), "Name:");
        gui.Label(FromCentre(-285, -195, 40), "Type:");
        gui.Label(FromCentre(-120, -195, 50), "Delay:");
        gui.Label(FromCentre(-70, -195, 50), "Offset:");
        var items = CurrentItems;
        for (var row = 0; row < items.Count; row++) GuiRow(gui, items, row);
        GuiStates(gui, FromCentre(280, -125, 80));

        var isEmpty = items is [];
        if (isEmpty)
        {
            gui.Color = Blinking;
            gui.Label(FromCentre(-80, 0, 160, 30), "You can click Add button.");
        }

        if (TintedButton(gui, FromCentre(230, 185, 80, 30), "Add", isEmpty ? Blinking : null))
        {
            var added = new EffectItem();
            // A new row starts as a copy of the last one, which saves typing. In an empty list it
            // keeps the defaults of EffectItem.
            items.LastOrDefault()?.CopyTo(added);
            items.Add(added);
        }

        if (gui.Button(FromCentre(310, 185, 80, 30), "OK")) showEffectSetting = false;
    }

    private void GuiRow(Gui gui, List<EffectItem> items, int row)
    {
        var item = items[row];
        var y = -165 + 30 * row;
        gui.Label(FromCentre(-390, y, 50), item.effectName);
        if (gui.Button(FromCentre(-340, y, 60), "Select"))
        {
            mCurrentEffectIndex = row;
            showEffect = true;
        }

        gui.Label(FromCentre(-285, y, 110), item.effectType, GuiSkin.Centred);
        if (gui.Button(FromCentre(-175, y, 50), "Select"))
        {
            mCurrentEffectIndex = row;
            showEffectType = true;
        }

        // The text is stored as typed, without a check. Field drops commas, so "1,5" becomes "15".
        item.delay = Field(gui, FromCentre(-120, y, 30), item.delay);
        item.offsetX = Field(gui, FromCentre(-85, y, 50), item.offsetX);
        item.offsetY = Field(gui, FromCentre(-35, y, 50), item.offsetY);
        item.offsetZ = Field(gui, FromCentre(15, y, 50), item.offsetZ);
        // This comes last because the row is gone afterwards. The loop in GuiSetting reads Count
        // again for each row, so it doesn't run past the shortened list.
        if (gui.Button(FromCentre(65, y, 50), "Del")) items.RemoveAt(row);
    }

    private void GuiEffectList(Gui gui)
    {
        var lines = (effs.Count + EffectColumns - 1) / EffectColumns;

        // The window's title takes the place of one line.
        var shownLines = Math.Min(lines, (int)((H - Window.Y) / LineHeight) - 1);
        // One wheel step moves one line, however large its value is. With 50 lines, of which 22
        // fit, the first line is at most 28, so the window stays filled.
        firstEffectLine = Math.Clamp(firstEffectLine - Math.Sign(Input.Wheel), 0, lines - shownLines);
        gui.Box(Window with { Height = Math.Max(Window.Height, LineHeight * (shownLines + 1) + 10) }, "Setting");

        var first = firstEffectLine * EffectColumns;
        var end = Math.Min(effs.Count, first + shownLines * EffectColumns);
        for (var i = first; i < end; i++)
        {
            var column = i % EffectColumns;
            var line = (i - first) / EffectColumns + 1;
            var place = FromCentre(-390 + 90 * column, -225 + LineHeight * line, 90);
            var isChosen = effs[i].effectId == EditedItem.effectId;
            if (!TintedButton(gui, place, effs[i].effectName, isChosen ? Blinking : null)) continue;
            EngineLog.Info(effs[i].effectName);
            SelectEffect(i);
            showEffect = false;
        }

        // The last column of effects reaches down to the height of this button. So the button stands to the right of that column.
        if (gui.Button(FromCentre(330, 185, 68, 30), "Close")) showEffect = false;
    }

    private void GuiEffectType(Gui gui)
    {
        foreach (var (index, type) in effectTypes.Index())
        {
            // Centres the column of buttons: with 8 types the first begins at -100 and the last
            // ends at 100.
            var place = FromCentre(-50, (index - effectTypes.Count * 0.5f) * LineHeight, 100);
            if (!gui.Button(place, type)) continue;
            EditedItem.effectType = type;
            showEffectType = false;
        }
    }
}
