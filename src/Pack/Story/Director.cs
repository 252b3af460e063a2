namespace Yorunami.Pack;

/// <summary>
/// Turns a scene's lines into the player's commands. Two figures share the stage; a third takes the side of the one who
/// has been silent for longer. A new place begins with nobody, and so does the same one named again; a new light leaves them
/// standing.
/// </summary>
internal sealed class Director(Scene scene, StoryAssets assets)
{
    private const int Left = -238, Right = 268, MostAnswers = 3;

    private readonly TabTable commands = new("Command", "Name", "Picture", "Layer", "X", "Mirrored", "Gesture", "Text", "Voice", "Light");

    /// <summary>Who stands on the stage; the last one has spoken last.</summary>
    private readonly List<Actor> actors = [];

    private readonly Dictionary<string, int> takes = [];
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
        var (next, nextLight) = (assets.Place(line.Row), assets.Light(line.Row));
        if (next != place || nextLight == light)
        {
            if (actors.Count > 0) commands.Add(new { Command = "BGCharacterOff" });
            actors.Clear();
        }

        commands.Add(new { Command = "Place", Name = next, Light = nextLight });
        if (place == "" && line.Row["music"] == "") commands.Add(new { Command = "Music", Name = StoryAssets.UsualMusic });
        (place, light) = (next, nextLight);
    }

    private void Ask(ScriptLine line)
    {
        var answers = line.Text.Split('／');
        if (answers.Length is < 2 or > MostAnswers) throw line.Row.Fault("a choice has two or three answers");
        Accompany(line);
        commands.Add(new { Command = "Choice", Name = StoryStep.Reader, Text = string.Join('|', answers) });
    }

    private void Narrate(ScriptLine line)
    {
        // The game turns a speaker's page with this sound by itself.
        if (line != scene.Lines[0]) commands.Add(new { Command = "Sound", Name = StoryAssets.PageSound });
        Accompany(line);
        commands.Add(new { Command = "BGText", Text = Typesetter.Set(line) });
    }

    private void Speak(ScriptLine line, Person person)
    {
        if (person.HasFigure) Bring(person, line);
        else commands.Add(new { Command = "BGCharacter", Name = person.Id });
        Accompany(line);

        // The plain command leaves the dark sheet of a thing standing.
        var words = new { Text = Typesetter.Set(line), Voice = VoiceOf(line, person) };
        if (person.HasFigure) commands.Add(Part("Character", actors[^1], isFace: true), words);
        else commands.Add(new { Command = "Character", Name = person.Id }, words);
    }

    private void Accompany(ScriptLine line)
    {
        if (line.Row["music"] != "") commands.Add(new { Command = "Music", Name = assets.Music(line.Row) });
        if (line.Row["sound"] != "") commands.Add(new { Command = "Sound", Name = assets.Sound(line.Row) });
        if (line.Row["thing"] != "") commands.Add(new { Command = "BGSprite", Name = assets.Thing(line.Row) });
    }

    private void Bring(Person person, ScriptLine line)
    {
        var known = actors.Find(actor => actor.Person == person);
        var isLeft = known?.IsLeft ?? actors switch
        {
            [] => person.IsHero,
            [var other] => !other.IsLeft,
            _ => actors[0].IsLeft,
        };
        var isJoining = known is null && actors.Count == 1;
        actors.RemoveAll(actor => actor.IsLeft == isLeft);
        actors.Add(new Actor(person, isLeft, line.Expression));
        if (isJoining) Show(actors[0], Gesture.None);
        Show(actors[^1], GestureOf(line));
    }

    private void Show(Actor actor, Gesture gesture)
    {
        foreach (var isFace in new[] { false, true }) commands.Add(Part("BGCharacter", actor, isFace), new { Gesture = gesture });
    }

    // Over the game's own screen a lone figure keeps to its side, and leaves free what it is talking about.
    private object Part(string command, Actor actor, bool isFace) => new
    {
        Command = command, Name = actor.Person.Id,
        Picture = isFace ? Portrait.FaceName(actor.Person, actor.Expression) : Portrait.BodyName(actor.Person),
        Layer = (isFace ? "表情" : "キャラ") + (actor.IsLeft ? "左" : "右"),
        X = actors.Count == 1 && place != "" ? 0 : actor.IsLeft ? Left : Right,
        Mirrored = actor.IsLeft && assets.LooksLeft(actor.Person) ? "1" : "",
    };

    private static Gesture GestureOf(ScriptLine line) => line.Expression switch
    {
        Expression.Surprised => Gesture.Hop,
        Expression.Angry => Gesture.Shake,
        Expression.Sad => Gesture.Sink,
        Expression.Smile when line.Text.Contains('！') => Gesture.Hop,
        Expression.Smile or Expression.Proud => Gesture.Nod,
        _ => Gesture.None,
    };

    // The takes of a voice follow each other, so that no two lines in a row sound the same.
    private string VoiceOf(ScriptLine line, Person person)
    {
        if (!line.Text.Any(char.IsLetterOrDigit)) return "";
        var voices = assets.Voices(line, person);
        var take = takes[voices[0]] = takes.GetValueOrDefault(voices[0], scene.Lines.Count) + 1;
        return voices[take % voices.Count];
    }

    private sealed record Actor(Person Person, bool IsLeft, Expression Expression);
}
