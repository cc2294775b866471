namespace Tuppets.Workshops;

public interface IResearchManager
{
    IResearch? GetResearch(string researchId);

    void OpenResearchWindow();
}
