using Mono.Cecil;
using Mono.Cecil.Cil;

namespace Yorunami.Content.Tests;

/// <summary>A text that is written in the code, or a constant where it is used.</summary>
internal sealed record Literal(MethodDefinition Method, Instruction Step)
{
    public string Value => (string)Step.Operand;
    public string Place => CompiledCode.PlaceOf(Method, Step);
}
