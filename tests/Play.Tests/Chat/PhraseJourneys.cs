/*
 * Edits, sends and reloads the player's own phrases. Both plays share one installation, so the
 * second start shows what was really saved.
 */
using static Yorunami.Client.ChatType;

namespace Yorunami.Play.Tests;

/// <summary>The player's own phrases, which are sent without typing.</summary>
public sealed class PhraseJourneys
{
    [Fact]
    public void PhrasesAreSentByASecondTapEditedByALongPressAndKeptWhole()
    {
        var longOne = string.Concat(Enumerable.Repeat("長いことば", 8));
        using var installation = new Installation();
        installation.Play(game =>
        {
            game.StartAs(Prepared.MidGame);
            game.OpenChat();
            game.Tap("btnSettingText");
            Edit(game, "btn#6", longOne);
            // The banned word is refused, so slot 6 keeps the long phrase.
            Edit(game, "btn#6", "馬鹿");
            game.Answer("baohanjinyongyu");
            // Emptying slot 2 moves the later phrases up, so the long one is now at 5.
            Edit(game, "btn#2", "");
            // Choosing a phrase sends nothing; only the second tap on btn#5 does, hence a single
            // line.
            game.Tap("btn#1");
            game.Tap("btn#5");
            game.Tap("btn#5");
            game.Wait(0.5);
            var lines = DataManage.GetInstance().chatData.ChatNormalList;
            Assert.Equal(longOne, lines.Single(line => line.targetMsgType == TargetMessageType.ALL).content);
            Assert.EndsWith("...", Assert.Single(game.All<SettingTextIetmControl>(), slot => slot.isSelect).displayText.Value);
        });
        installation.Play(game =>
        {
            game.StartAsReturningPlayer();
            game.OpenChat();
            game.Tap("btnSettingText");
            var panel = game.WaitFor<SettingTextControl>();
            Assert.Equal(
                ["こんばんは！", "ありがとう！", "おめでとう！", "フレンドになりませんか？", longOne, ""],
                panel.textItemsList.Select(slot => slot.inputText.Text));
            // Each filled slot brings a new empty one, until ten are full.
            for (var slot = 6; slot <= 10; slot++) Edit(game, $"btn#{slot}", $"{slot}");
            Assert.Equal((10, false), (panel.textItemsList.Count, panel.hasEmptyTextItem()));
        });
    }

    /// <summary>
    /// Backspace is needed because typing an empty text would leave the old one in place. Enter
    /// then completes the edit.
    /// </summary>
    private static void Edit(Journey game, string slot, string text)
    {
        game.Hold("SettingTrm/" + slot, seconds: 1.2);
        game.All<InputField>().Single(field => field.IsFocused).SelectAll();
        InputFeed.TapKey(Key.Backspace);
        InputFeed.Type(text);
        game.Press(Key.Enter);
    }
}
