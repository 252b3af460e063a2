/*
 * Gives Disk a flush that the test controls, and checks what its callbacks report about commits,
 * which are numbered from 1.
 */
using System.Collections.Concurrent;

namespace Yorunami.Server.Tests;

/// <summary>When a change of the store is safe on the disk, so that the reply about it may go out.</summary>
public sealed class DiskTests
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(30);

    [Fact]
    public void WhatIsCommittedDuringAFlushIsSafeAfterTheNext()
    {
        using SemaphoreSlim began = new(0), mayEnd = new(0);
        // The flush says that it has begun and then waits, so the test can place the second commit
        // inside the first flush.
        var disk = new Disk(() =>
        {
            began.Release();
            Assert.True(mayEnd.Wait(Patience));
        });
        using var news = new BlockingCollection<(bool IsSafe, bool HasFirst, bool HasSecond)>();
        disk.NoteCommit();
        Await();
        Assert.True(began.Wait(Patience));
        disk.NoteCommit();
        Await();
        // One release for each flush. The first covers only commit 1, so commit 2 needs another.
        mayEnd.Release(2);

        Assert.Equal([(true, true, false), (true, true, true)], news.GetConsumingEnumerable().Take(2));

        void Await() => disk.Await(isSafe => news.Add((isSafe, disk.Has(1), disk.Has(2))));
    }

    [Fact]
    public void ADiskThatFailsIsNoSafePlace()
    {
        var disk = new Disk(() => throw new IOException("broken"));
        using var news = new BlockingCollection<bool>();
        disk.NoteCommit();
        disk.Await(news.Add);

        // The callback still comes when the flush throws, but with false, so nobody waits for
        // ever.
        Assert.False(news.Take());
        Assert.False(disk.Has(1));
    }
}
