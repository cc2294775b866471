using System.Collections;
using System.Numerics;
using Engine;

namespace Tuppets.Ui;

/// <summary>The data of a swipe list, for those who show pages without knowing the items.</summary>
public interface ISwipeListContentProvider
{
    /// <summary>The page whose index is the current one has been filled.</summary>
    event EventHandler? OnUpdatePageContentFinished;

    event EventHandler? OnPagedListChanged;

    event EventHandler? OnSubsetChanged;

    event EventHandler? OnJumpedToPage;

    event EventHandler? OnPageSelected;

    int CurrentPageIndex { get; set; }

    /// <summary>The page before the last jump.</summary>
    int PreviousPageIndex { get; }

    int PageCount { get; }

    bool HasPrevPage { get; }

    bool HasNextPage { get; }

    Grid? LayoutGroup { set; }

    void BuildPages(SceneObject parent, Vector2 pageVec, bool isHorizontal);

    void BuildPage(SceneObject parent, int pageIndex, Vector2 pageVec, bool isHorizontal, SceneObject? firstPage);

    /// <summary>Fills the page with the elements of that index.</summary>
    void UpdatePageContent(SceneObject go, int index);

    /// <summary>Gives the page its item views.</summary>
    void AddPageContent(SceneObject go);

    /// <summary>Hands a page's item views to another one.</summary>
    void MovePageContent(SceneObject go, SceneObject newParent);

    void DeletePageContent(SceneObject go);

    void NextPage();

    void PreviousPage();

    void JumpToPage(int index);

    void JumpToNextPage();

    void JumpToPrevPage();

    void SelectPage(int index);

    void ClearPages();

    IEnumerable GetSubset(int index);
}
