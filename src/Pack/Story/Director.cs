namespace Yorunami.Pack;

/// <summary>
/// Turns the lines of a scene into commands for the scene player. It also decides who stands on the stage: at most two
/// figures, so that a third one takes the side of whoever has been silent for longer.
/// </summary>
internal sealed class Director(Scene scene, StoryAssets assets)
{
    // Where figures stand, in canvas units from the middle of the screen.
    private const int Left = -238, Right = 268;

    private const int MostAnswers = 3;

    private readonly TabTable commands =
        new("Command", "Name", "Picture", "Layer", "X", "Mirrored", "Gesture", "Text", "Voice", "Light");

    // In the order in which they have last spoken.
    private readonly List<Actor> actors = [];

    // For each sound that a voice has in several versions (takes), the number of the take that was used last. The key is the name
    // of the first take.
    private readonly Dictionary<string, int> lastTakes = [];

    // The place behind the figures, and its light. Both are empty until the scene names a place. Without a place, the figures
    // stand in front of the game's own screen, such as a fight.
    private string place = "", light = "";

    public string Direct()
    {
        if (scene.Title != "") commands.Add(new { Command = "Title", Name = scene.Tag, Text = scene.Title });
        foreach (var line in scene.Lines)
        {
            if (line.Row["place"] != "") MoveTo(line);
            if (line.IsChoice) Ask(line);
            else if (line.Speaker is null) Narrate(line);
            else Speak(line, line.Speaker);
            if (line.Row["thing"] != "") commands.Add(new { Command = "BGSpriteOff" });
        }
        return commands.ToString();
    }

    private void MoveTo(ScriptLine line)
    {
        var next = assets.Place(line.Row);
        var nextLight = assets.Light(line.Row);

        // The figures leave whenever a place is named, so a writer can send them away by naming the present one. They stay
        // only if just the light changes.
        var onlyLightChanges = next == place && nextLight != light;
        if (!onlyLightChanges)
        {
            if (actors.Count > 0) commands.Add(new { Command = "BGCharacterOff" });
            actors.Clear();
        }

        commands.Add(new { Command = "Place", Name = next, Light = nextLight });

        // The first place of a scene brings the usual music, unless the line has its own.
        if (place == "" && line.Row["music"] == "") commands.Add(new { Command = "Music", Name = StoryAssets.UsualMusic });
        place = next;
        light = nextLight;
    }

    private void Ask(ScriptLine line)
    {
        var answers = line.Text.Split('／');
        if (answers.Length is < 2 or > MostAnswers) throw line.Row.Fault("a choice has two or three answers");
        Accompany(line);
        commands.Add(new { Command = "Choice", Name = StoryStep.PlayerLabel, Text = string.Join('|', answers) });
    }

    private void Narrate(ScriptLine line)
    {
        // Each page but the first is turned with this sound. For a speaker's line, the game plays it by itself.
        if (line != scene.Lines[0]) commands.Add(new { Command = "Sound", Name = StoryAssets.PageSound });
        Accompany(line);
        commands.Add(new { Command = "BGText", Text = Typesetter.Set(line) });
    }

    private void Speak(ScriptLine line, Person person)
    {
        if (person.HasFigure)
        {
            ShowSpeaker(person, line);
        }
        else
        {
            // For somebody who is only heard, this command shows nothing. But it turns the figures of the others grey.
            commands.Add(new { Command = "BGCharacter", Name = person.Id });
        }
        Accompany(line);

        // The words come with "Character", because "BGCharacter" would remove a thing's dark sheet. Without a picture,
        // "Character" would remove the speaker's figure. So it names the face once more.
        var words = new { Text = Typesetter.Set(line), Voice = NextVoice(line, person) };
        if (person.HasFigure) commands.Add(CellsOf("Character", actors[^1], isFace: true), words);
        else commands.Add(new { Command = "Character", Name = person.Id }, words);
    }

    private void Accompany(ScriptLine line)
    {
        if (line.Row["music"] != "") commands.Add(new { Command = "Music", Name = assets.Music(line.Row) });
        if (line.Row["sound"] != "") commands.Add(new { Command = "Sound", Name = assets.Sound(line.Row) });
        if (line.Row["thing"] != "") commands.Add(new { Command = "BGSprite", Name = assets.Thing(line.Row) });
    }

    private void ShowSpeaker(Person person, ScriptLine line)
    {
        var known = actors.Find(actor => actor.Person == person);
        var isLeft = known?.IsLeft ?? BeginsLeft(person);
        var joinsAnother = known is null && actors.Count == 1;

        // Whoever stood on this side goes. If it was the speaker, this only moves the speaker to the end of the list.
        actors.RemoveAll(actor => actor.IsLeft == isLeft);
        actors.Add(new Actor(person, isLeft, line.Expression));

        // A figure that was alone in the middle now moves to its side.
        if (joinsAnother) Show(actors[0], Gesture.None);
        Show(actors[^1], GestureOf(line));
    }

    private bool BeginsLeft(Person newcomer) => actors switch
    {
        [] => newcomer.IsUnit,
        [var other] => !other.IsLeft,
        _ => actors[0].IsLeft,
    };

    private void Show(Actor actor, Gesture gesture)
    {
        foreach (var isFace in new[] { false, true })
            commands.Add(CellsOf("BGCharacter", actor, isFace), new { Gesture = gesture });
    }

    private object CellsOf(string command, Actor actor, bool isFace) => new
    {
        Command = command, Name = actor.Person.Id,
        Picture = isFace ? Portrait.FaceName(actor.Person, actor.Expression) : Portrait.BodyName(actor.Person),
        Layer = (isFace ? "表情" : "キャラ") + (actor.IsLeft ? "左" : "右"),
        X = PositionOf(actor),

        // On the left, everybody looks to the right.
        Mirrored = actor.IsLeft && assets.LooksLeft(actor.Person) ? "1" : "",
    };

    private int PositionOf(Actor actor)
    {
        // A single figure stands in the middle of a place. In front of the game's own screen it stands at a side. In the middle,
        // it would hide what it talks about.
        if (actors.Count == 1 && place != "") return 0;
        return actor.IsLeft ? Left : Right;
    }

    private static Gesture GestureOf(ScriptLine line) => line.Expression switch
    {
        Expression.Surprised => Gesture.Hop,
        Expression.Angry => Gesture.Shake,
        Expression.Sad => Gesture.Sink,
        Expression.Smile when line.Text.Contains('！') => Gesture.Hop,
        Expression.Smile or Expression.Proud => Gesture.Nod,
        _ => Gesture.None,
    };

    // The takes of a sound follow each other, so that no two lines in a row sound the same.
    private string NextVoice(ScriptLine line, Person person)
    {
        if (!line.Text.Any(char.IsLetterOrDigit)) return "";

        // The first take depends on the scene's length, so that not all scenes begin with the same one.
        var takes = assets.Voices(line, person);
        var lastTake = lastTakes.GetValueOrDefault(takes[0], scene.Lines.Count);
        var take = (lastTake + 1) % takes.Count;
        lastTakes[takes[0]] = take;
        return takes[take];
    }

    private sealed record Actor(Person Person, bool IsLeft, Expression Expression);
}
