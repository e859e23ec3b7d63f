/*
 * Drives scroll lists and paged lists with drags, the wheel and taps, then reads their scroll
 * positions. ThirtyRows and the local Fill create the contents through Shelf, whose buttons raise
 * one shared counter, _bought, so an unchanged count proves that a gesture was not taken for a
 * press. Where movement goes on after the finger lifts, game time is run before the result is
 * read.
 */
using System.Numerics;
using Content;
using Engine;
using Xunit;

namespace Tests.Interface;

/// <summary>Lists and pages under a finger and under the wheel.</summary>
public sealed class ListTests : ScreenTest
{
    private int _bought;

    [Fact]
    public void ADragMovesTheListAndOnlyATapBuys()
    {
        var (rows, list) = ThirtyRows();
        var at = Middle(rows.Children[5]);
        Game.Drag(at, at + new Vector2(15, 500), 0.3);
        float rest = list.Position.Y;
        // Position is 1 at the top and falls towards 0. The rows alone are 30 × 120 = 3600 high in
        // a box of 1300, so a pull of 500 covers roughly 500 / 2300 = 0.22 and leaves about 0.78.
        Check("it follows the finger: " + rest, rest is > 0.75f and < 0.85f);
        Game.Run(0.5);
        Check("and runs on for a while", list.Position.Y < rest);
        rest = list.Position.Y;
        Game.Host.Wheel(-3);
        Game.Frames();
        Check("the wheel moves what is under the pointer", list.Position.Y < rest);
        rest = list.Position.Y;
        Game.Drag(at, at + new Vector2(0, 100));
        Check("even the fastest flick moves it, and buys nothing", list.Position.Y < rest);
        Check("even the fastest flick moves it, and buys nothing", _bought == 0);
        Game.Run(3);
        // The early rows may have scrolled out of sight, so this picks the first row just below
        // the middle of the view (y grows upwards).
        Game.Tap(rows.Children.First(row => Middle(row).Y < Middle(list.View).Y));
        Assert.Equal(1, _bought);
    }

    /// <summary>Its end would be a blank page.</summary>
    [Fact]
    public void AListThatBecomesShorterStillFillsItsView()
    {
        var (rows, list) = ThirtyRows();
        // Zero is the far end, where the last row is in view.
        list.Position = default;
        Game.Frames();
        float end = Middle(rows.Children[^1]).Y;
        // The copy keeps the loop independent of Children while rows are destroyed.
        foreach (var row in rows.Children.Take(10).ToArray())
            row.Destroy();
        Game.Frames(2);
        Assert.Equal(end, Middle(rows.Children[^1]).Y, 1f);
    }

    [Fact]
    public void PagesTurnByASwipeAndByTheirDots()
    {
        var dots = Build(() => Kit.Pages(Kit.Box("Pages", Front, Kit.Middle, 0, 0, 900, 960)));
        Fill(3);
        Game.Drag(new(700, 960), new(300, 960), 0.2);
        Game.Run(0.7);
        // Three pages rest at 0, 0.5 and 1, so page 1 is at 0.5.
        Check(
            $"a swipe over a button turns one page and buys nothing: {dots.Pages.Page}, {dots.Pages.Position.X}, {_bought}",
            dots.Pages.Page == 1 && _bought == 0 && MathF.Abs(dots.Pages.Position.X - 0.5f) < 0.001f
        );
        Game.Tap(dots.Node.Children[2]);
        Game.Run(0.7);
        Check("so does a dot", dots.Pages.Page == 2);
        Check("so does a dot", dots.Pages.Position.X > 0.999f);
        Check("so does a dot", dots.Node.Children[2].Get<Toggle>()!.On);
        Fill(1);
        Game.Drag(new(700, 960), new(300, 960), 0.2);
        Game.Run(0.5);
        Check("one page has no dots and does not move", dots.Node.Children.Count == 0);
        Check("one page has no dots and does not move", dots.Pages.Position.X == 0);

        void Fill(int pages)
        {
            foreach (var old in dots.Pages.Content.Children.ToArray())
                old.Destroy();
            for (int page = 0; page < pages; page++)
                Shelf(dots.Pages.Content, 900, 900);
            // Refresh comes after the pages are replaced, because the number of dots depends on
            // them.
            dots.Pages.Page = 0;
            dots.Refresh();
            Game.Run(0.5);
        }
    }

    private (Rect Rows, ScrollView List) ThirtyRows()
    {
        var rows = Kit.List(Kit.Box("List", Front, Kit.Middle, 0, 0, 932, 1300));
        for (int row = 0; row < 30; row++)
            Shelf(rows, 900, 120);
        Game.Frames();
        return (rows, rows.GetAbove<ScrollView>()!);
    }

    private void Shelf(Node list, float width, float height) =>
        Kit.Button(new Rect("Shelf", list) { Extra = new(width, height) }, Paint.Blue).Clicked.Add(() => _bought++);
}
