using System.Runtime.InteropServices;
using System.Text;

namespace Yorunami.Engine;

/// <summary>
/// Keeps the unfinished text of an input method. The input method reports only changes, and this class puts them together.
/// </summary>
internal static unsafe class X11Preedit
{
    // Input methods show the characters that they are converting in one of these two looks.
    private const ulong Reversed = 1, Highlighted = 4;

    // Numbers of the X library: the ways in which the caret moves, and a text of any length.
    private const int Forward = 0, Backward = 1, ToPosition = 10, AnyLength = -1;

    private static readonly List<(Rune Character, bool IsConverting)> Characters = [];
    private static int caret;

    // The X library gets the addresses of these records, so they lie in native memory, which never moves.
    private static readonly Callback* Callbacks = (Callback*)NativeMemory.AllocZeroed(4, (nuint)sizeof(Callback));

    /// <summary>
    /// Attributes for the X library's input context. With them, the input method reports each change of its text to this class.
    /// The caller must free the attributes.
    /// </summary>
    public static nint NewAttributes()
    {
        Callbacks[0].Function = (nint)(delegate* unmanaged<nint, nint, nint, int>)&Started;
        Callbacks[1].Function = (nint)(delegate* unmanaged<nint, nint, Change*, void>)&Changed;
        Callbacks[2].Function = (nint)(delegate* unmanaged<nint, nint, nint, void>)&Done;
        Callbacks[3].Function = (nint)(delegate* unmanaged<nint, nint, CaretMove*, void>)&CaretMoved;
        return Xlib.XVaCreateNestedList(
            0,
            Xlib.Name("preeditStartCallback"u8), (nint)Callbacks,
            Xlib.Name("preeditDrawCallback"u8), (nint)(Callbacks + 1),
            Xlib.Name("preeditDoneCallback"u8), (nint)(Callbacks + 2),
            Xlib.Name("preeditCaretCallback"u8), (nint)(Callbacks + 3));
    }

    public static void Clear()
    {
        Characters.Clear();
        ShowInField();
    }

    [UnmanagedCallersOnly]
    private static int Started(nint context, nint userData, nint nothing) => AnyLength;

    [UnmanagedCallersOnly]
    private static void Done(nint context, nint userData, nint nothing) => Clear();

    [UnmanagedCallersOnly]
    private static void CaretMoved(nint context, nint userData, CaretMove* move)
    {
        var wanted = move->Direction switch
        {
            Forward => caret + 1,
            Backward => caret - 1,
            ToPosition => move->Position,
            _ => caret,
        };
        caret = Math.Clamp(wanted, 0, Characters.Count);

        // This tells the input method where the caret is now.
        move->Position = caret;
        ShowInField();
    }

    [UnmanagedCallersOnly]
    private static void Changed(nint context, nint userData, Change* change)
    {
        var first = Math.Clamp(change->First, 0, Characters.Count);
        var replaced = Characters.GetRange(first, Math.Clamp(change->Length, 0, Characters.Count - first));
        Characters.RemoveRange(first, replaced.Count);
        caret = change->Caret;

        var text = change->Text;
        if (text is not null)
        {
            // A text without characters only changes the look of the present characters.
            var characters = text->Characters == 0 ? replaced.Select(each => each.Character) : Decode(text);
            foreach (var (index, character) in characters.Take(text->Length).Index())
            {
                var isConverting = text->Looks is not null && (text->Looks[index] & (Reversed | Highlighted)) != 0;
                Characters.Insert(first + index, (character, isConverting));
            }
        }
        ShowInField();
    }

    private static IEnumerable<Rune> Decode(StyledText* text)
    {
        var decoded = text->IsWide == 0
            ? Marshal.PtrToStringUTF8(text->Characters)!
            : Encoding.UTF32.GetString((byte*)text->Characters, text->Length * sizeof(int));
        return decoded.EnumerateRunes();
    }

    private static void ShowInField()
    {
        var text = string.Concat(Characters.Select(each => each.Character));

        // If no character is being converted, first and last are -1. The clause is then 0..0, which is empty.
        var first = Characters.FindIndex(each => each.IsConverting);
        var last = Characters.FindLastIndex(each => each.IsConverting);
        var clause = Utf16LengthOfFirst(first)..Utf16LengthOfFirst(last + 1);
        InputFeed.Compose(new Composition(text, Utf16LengthOfFirst(caret), clause));

        static int Utf16LengthOfFirst(int count) => Characters.Take(count).Sum(each => each.Character.Utf16SequenceLength);
    }

    [StructLayout(LayoutKind.Sequential)]
    public struct Callback
    {
        public nint UserData, Function;
    }

    [StructLayout(LayoutKind.Sequential)]
    private struct Change
    {
        public int Caret, First, Length;
        public StyledText* Text;
    }

    [StructLayout(LayoutKind.Sequential)]
    private struct CaretMove
    {
        public int Position, Direction;
    }

    [StructLayout(LayoutKind.Sequential)]
    private struct StyledText
    {
        public ushort Length;
        public ulong* Looks;
        public int IsWide;
        public nint Characters;
    }
}
