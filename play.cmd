@echo off
rem Builds what has changed and starts the game.
setlocal
cd /d "%~dp0"
where dotnet >nul 2>nul || (echo Please install the .NET SDK 10. & pause & exit /b 1)
set folder=src\Game\bin\Release\net10.0
if not exist %folder%\Encore.exe echo The first start builds the game with its pictures and music. That takes a few minutes, once.
dotnet build src\Game -c Release -v quiet -nologo -clp:ErrorsOnly || (pause & exit /b 1)
start "" %folder%\Encore.exe %*
