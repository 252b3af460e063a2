/*
 * Checks that CalledGenerics compiles the generic code a method needs for a struct, by counting
 * what is still compiled when the method first runs.
 */
using System.Runtime;
using System.Runtime.CompilerServices;

namespace Yorunami.Engine.Tests;

public sealed class CodeWarmUpTests
{
    [Fact]
    public void WhatAMethodDoesWithStructsIsCompiledWithIt()
    {
        var method = ((Func<int>)SumOfThree).Method;
        RuntimeHelpers.PrepareMethod(method.MethodHandle);
        new CalledGenerics().CompileFor(method);
        // Taken after both preparations, and for this thread only, so that neither they nor other
        // threads add to the count.
        var before = JitInfo.GetCompiledMethodCount(currentThread: true);

        var sum = SumOfThree();
        var late = JitInfo.GetCompiledMethodCount(currentThread: true) - before;

        // The lambdas and the struct's own members aren't generic.
        Assert.Equal(6, sum);
        Assert.InRange(late, 0, 12);
    }

    private static int SumOfThree()
    {
        List<Pearl> pearls = [new(1), new(2), new(3), new(0)];
        return pearls.Where(pearl => pearl.Weight > 0).ToList().Sum(pearl => pearl.Weight);
    }

    private readonly record struct Pearl(int Weight);
}
